/*
 * Runs the registered steps once per update, then serves the developer's trigger.
 */
#include "world/drama/DramaDriver.h"

#include "core/log/LoggerHelper.h"
#include "world/drama/DramaManager.h"

DESCRIBE(DramaDriver)

void DramaDriver::update() {
  const auto steps = onUpdate;  // a step may end dramas and start others
  for (const auto& step : steps) step();
  playForDeveloper();
}

void DramaDriver::playForDeveloper() {
  // After a trigger, 30 updates only count down; `play` set meanwhile waits for the next.
  if (_playSpaceTime > 0) {
    _playSpaceTime--;
    return;
  }
  if (!std::exchange(play, false)) return;
  _playSpaceTime = 30;
  DramaManager::GetInstance()->Trigger(eventName, eventValue);
  LoggerHelper::Debug("DramaDriver Trigger:" + eventName + " " + eventValue);
}
