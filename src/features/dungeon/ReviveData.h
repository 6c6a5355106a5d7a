#pragma once
#include "kernel/Type.h"

// What the revive panel is opened with.
class ReviveData : public Object {
  CLASS(ReviveData, Object);
  FIELD(0, std::string, killerName);
  FIELD(0, uint16_t, cd);      // the wait
  FIELD(0, int32_t, num);      // the cost
  FIELD(0, int32_t, extraCd);  // a further wait for one who keeps dying
};
