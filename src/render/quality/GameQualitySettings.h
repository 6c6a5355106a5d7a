#pragma once
#include "kernel/Enum.h"
#include "kernel/Type.h"

ENUM(QUALITYLEVEL, int32_t, QL_ULTRA, QL_HIGH, QL_MEDIUM, QL_LOW);

// What each level of quality allows.
class GameQualitySettings : public Object {
  CLASS(GameQualitySettings, Object);
  STATIC_FIELD(QUALITYLEVEL, Quality);
  STATIC_FIELD(int32_t, shaderLod, 300);
  STATIC_FIELD(bool, bHasPostEffect, true);
  STATIC_FIELD(bool, bHasBloom, true);
  STATIC_FIELD(bool, bHasDof, true);
  STATIC_FIELD(int32_t, iColorGradingQuality);
  STATIC_FIELD(bool, bHasRadialBlur, true);
  STATIC_FIELD(bool, bHasScreenDistortion, true);
  STATIC_FIELD(bool, bShadow, true);
  STATIC_FIELD(bool, bHasDistortEffect, true);
  STATIC_FIELD(bool, bInitialized);

  static void SetQuality(QUALITYLEVEL lvl);
  static void OnInitialize();  // the engine's settings that hold for all levels; only the first call counts
};
