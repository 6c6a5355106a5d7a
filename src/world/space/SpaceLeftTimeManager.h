#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Counts the time that is left in a space.
class SpaceLeftTimeManager : public Object, public Singleton<SpaceLeftTimeManager> {
  CLASS(SpaceLeftTimeManager, Object);
  void SpaceEndTimeResp(uint32_t endTime, uint32_t startTime);
  void InitSpaceLeftTime();
  void ResetTime();
  FIELD(0, uint32_t, startTime);  // by the server's clock; 0: unknown
  FIELD(0, uint32_t, endTime);
};
