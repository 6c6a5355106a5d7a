#pragma once
#include "kernel/Type.h"

// A drama, and the event that starts it.
class DramaTriggerData : public Object {
  CLASS(DramaTriggerData, Object);
  FIELD(0, int32_t, id);
  FIELD(0, std::string, mark);
  FIELD(0, std::string, eventname);
  FIELD(0, std::string, eventvalue);
  FIELD(0, std::string, drama);
  FIELD(0, int32_t, dramaType);  // 0: a cut-scene, 1: a guide
};
