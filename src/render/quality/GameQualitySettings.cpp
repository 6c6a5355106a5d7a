/*
 * Turns a quality level into switches for the effects and into settings of the engine. SetQuality
 * runs OnInitialize first, so that its own shadow distance, 8 or 0, replaces the 20 set there.
 */
#include "render/quality/GameQualitySettings.h"

#include "engine/system/application.h"
#include "kernel/Method.h"

DESCRIBE(GameQualitySettings)
OPEN_STATIC(GameQualitySettings, SetQuality, &GameQualitySettings::SetQuality);
OPEN_STATIC(GameQualitySettings, OnInitialize, &GameQualitySettings::OnInitialize);

void GameQualitySettings::OnInitialize() {
  if (std::exchange(bInitialized, true)) return;
  auto& quality = eng::application().quality;
  for (const char* off : {"anisotropicFiltering", "pixelLightCount", "antiAliasing", "shadowCascades", "shadows"})
    quality[off] = 0;
  quality["shadowProjection"] = "stable";
  quality["shadowResolution"] = "low";
  quality["shadowDistance"] = 20.f;
  quality["shadowNearPlaneOffset"] = 3.f;
}

void GameQualitySettings::SetQuality(QUALITYLEVEL lvl) {
  using enum QUALITYLEVEL;
  OnInitialize();
  if (std::exchange(Quality, lvl) == lvl) return;
  // The levels count from 0 to 3, so the detail becomes 300, 250, 200 or 150. A level outside that
  // range leaves the switches as they were.
  if (lvl >= QL_ULTRA && lvl <= QL_LOW) {
    shaderLod = 300 - 50 * int32_t(lvl);
    bHasPostEffect = bHasBloom = lvl <= QL_MEDIUM;
    bHasDof = lvl <= QL_HIGH;
    iColorGradingQuality = lvl <= QL_HIGH ? 0 : 1;
    bHasDistortEffect = lvl == QL_ULTRA;
  }
  eng::application().quality["shaderDetail"] = shaderLod;
  eng::application().quality["shadowDistance"] = bShadow ? 8.f : 0.f;
}
