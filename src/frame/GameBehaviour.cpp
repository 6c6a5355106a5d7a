/*
 * Decides in each frame which steps of a component are due, by counted frames or by elapsed time.
 */
#include "frame/GameBehaviour.h"

#include <cmath>

#include "engine/time.h"

DESCRIBE(GameBehaviour)

void GameBehaviour::step(bool isOptimized) {
  UpdateEveryFrame();
  if (!isOptimized) {
    _periodUpdateDeltaTime = eng::delta();
    return PeriodUpdate();
  }
  if (_updateFrame >= 1) {
    _frameUpdateDeltaTime += eng::delta();
    if (++_updateFrameCounter < _updateFrame) return;
    _updateFrameCounter %= _updateFrame;
    FrameUpdate();
    _frameUpdateDeltaTime = 0;
  } else if (_updatePeriod > 0) {
    _updatePeriodTimer += eng::delta();
    if (_updatePeriodTimer <= _updatePeriod) return;
    _periodUpdateDeltaTime = _updatePeriodTimer;
    // The remainder counts towards the next step: 0.7 seconds with a period of 0.5 leave 0.2.
    _updatePeriodTimer = std::fmod(_updatePeriodTimer, _updatePeriod);
    PeriodUpdate();
  }
}
