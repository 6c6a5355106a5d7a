#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// When the present instance has begun and when it ends, for the count-down and the stars of the battle display.
class SpaceLeftTimeManager : public Object, public Singleton<SpaceLeftTimeManager> {
  CLASS(SpaceLeftTimeManager, Object);
  FIELD(0, uint32_t, startTime);  // seconds by the server's clock; 0: unknown
  FIELD(0, uint32_t, endTime);
  FIELD(0, float, enterSpaceTime);  // only scripts set it

  void SpaceEndTimeResp(uint32_t end, uint32_t start);
  void ResetTime();
  void InitSpaceLeftTime();  // only scripts give it a body
};
