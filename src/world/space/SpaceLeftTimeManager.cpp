/*
 * Stores the times the server reports for the present instance and announces them. Both are set
 * before the event goes out, so its listeners read the new values; ResetTime sends no event.
 */
#include "world/space/SpaceLeftTimeManager.h"

#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"

DESCRIBE(SpaceLeftTimeManager)

void SpaceLeftTimeManager::SpaceEndTimeResp(uint32_t end, uint32_t start) {
  SCRIPTED(SpaceEndTimeResp, end, start);
  endTime = end;
  startTime = start;
  EventDispatcher::TriggerEvent(MainUIEvents::START_COPY_COUNT_DOWN);
}

void SpaceLeftTimeManager::ResetTime() {
  SCRIPTED(ResetTime);
  endTime = startTime = 0;
}

void SpaceLeftTimeManager::InitSpaceLeftTime() { SCRIPTED(InitSpaceLeftTime); }
