#pragma once
#include "engine/Node.h"
#include "engine/world/Material.h"
#include "engine/world/RenderTexture.h"

ENUM(ShaftsScreenBlendMode, int32_t, Screen, Add);

struct LightShaftEffectSettings : Object {
  CLASS(LightShaftEffectSettings, Object);
  STATIC_FIELD(bool, enableStencil);
  STATIC_FIELD(bool, enableLightShaftEffect);  // only kept
};

// Rays around a light, for TESSIK2_MobileBloomDofColorGrading.
class TESSIK2_LightShaftEffect : public eng::Component {
  CLASS(TESSIK2_LightShaftEffect, eng::Component);
  FIELD(0, ShaftsScreenBlendMode, screenBlendMode, ShaftsScreenBlendMode::Add);
  FIELD(0, Color, lightColor, Color::white);
  FIELD(0, float, lightIntensity, 5);
  FIELD(0, Handle<eng::Node>, lightPostion);  // none: the middle of the screen
  FIELD(0, float, lightScreenRange, 0.36f);
  FIELD(0, float, sunShaftBlurRadius, 16);  // pixels
  FIELD(0, int32_t, radialBlurIterations, 2);
  FIELD(0, float, maskScale, 1);  // only kept
  STATIC_FIELD(Ref<eng::Material>, shaftMaskMat);

  bool Draw(const Ref<eng::Texture>& source, const Ref<eng::Texture>& dest);  // false when it can't be drawn here

 private:
  static void drawMasked(const Ref<eng::Texture>& source, const Ref<eng::Texture>& dest, int pass);
};
