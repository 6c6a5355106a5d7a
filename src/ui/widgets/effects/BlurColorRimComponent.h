#pragma once
#include "engine/Camera.h"
#include "engine/ui/RawImage.h"
#include "engine/world/Material.h"

// Shows a blurred picture of the world, dark at its rim, as it was when Execute was called last.
class BlurColorRimComponent : public eng::Component {
  CLASS(BlurColorRimComponent, eng::Component);
  TEXT_CONSTANT(BLUR_SHADER_PATH, "TESSIK2/PostProcess/GaussBlur7");
  TEXT_CONSTANT(COLOR_RIM_PATH, "TESSIK2/PostProcess/ColorRim");
  TEXT_CONSTANT(RIM_COLOR, "_RimColor");
  TEXT_CONSTANT(RIM_VARY, "_RimVary");
  TEXT_CONSTANT(MAIN_TEX, "_MainTex");
  TEXT_CONSTANT(OFFSET, "_Offset");
  FIELD_AS("_BlurRange", 0, float, blurRange, 0.025f);  // of the picture's height
  FIELD_AS("_RimColor", 0, Color, rimColor, 0.058f, 0.054f, 0.05f);
  FIELD_AS("_Shape", 0, float, shape, 6.09f);
  FIELD_AS("_CenterCtrl", 0, float, centerCtrl, 0.16f);
  FIELD_AS("_RimCtrl", 0, float, rimCtrl, 0.02f);
  FIELD_AS("_DarkAdd", 0, float, darkAdd, 0.02f);

  void Execute(int32_t panelId = 0);

 private:
  Ref<eng::Texture> snapshotOf(eng::Camera& camera) const;
};
