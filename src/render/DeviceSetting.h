#pragma once
#include "kernel/Type.h"

// What this device can draw.
class DeviceSetting : public Object {
  CLASS(DeviceSetting, Object);
  STATIC_FIELD(int32_t, qualityType);  // 1 to 3
};
