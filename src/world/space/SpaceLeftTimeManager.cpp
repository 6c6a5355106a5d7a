#include "world/space/SpaceLeftTimeManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SpaceLeftTimeManager)

void SpaceLeftTimeManager::SpaceEndTimeResp(uint32_t endTime, uint32_t startTime) {
  SCRIPTED(SpaceEndTimeResp, endTime, startTime);
  NOT_YET();
}

void SpaceLeftTimeManager::InitSpaceLeftTime() {
  SCRIPTED(InitSpaceLeftTime);
  NOT_YET();
}

void SpaceLeftTimeManager::ResetTime() {
  SCRIPTED(ResetTime);
  NOT_YET();
}
