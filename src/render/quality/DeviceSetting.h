#pragma once
#include "kernel/Type.h"

// How much this device is trusted to draw: 1 low, 2 middle, 3 high. At the first start its memory decides; from then on
// what was stored, which the player may change.
class DeviceSetting : public Object {
  CLASS(DeviceSetting, Object);
  STATIC_FIELD(int32_t, _qualityType, 3);
  STATIC_FIELD(bool, _hasInitial);

  static int32_t qualityType();
  static void qualityType(int32_t value);
  static void GetDeviceConfig();
  static void ChangeACTSystemFXQuality();  // tells the actors, and stores it
};
