#pragma once
#include "engine/Camera.h"
#include "engine/world/Material.h"
#include "engine/world/RenderTexture.h"

// Effects that maps put on their cameras.

// One that is drawn with a single shader. It switches itself off when that can't be drawn here.
class ShaderEffect : public eng::Component {
  CLASS(ShaderEffect, eng::Component);
  void image(eng::RenderTexture& source, eng::Texture* target) override;

 protected:
  bool takeShader(Ref<eng::Shader>& shader, const std::string& usualName);
  virtual void draw(eng::RenderTexture& /*source*/, eng::Texture* /*target*/) {}
  Ref<eng::Material> apply;
};

// Bright parts glow.
class TESSIK2_MobileBloom : public ShaderEffect {
  CLASS(TESSIK2_MobileBloom, ShaderEffect);
  FIELD(0, float, intensity, 0.5f);
  FIELD(0, Color, colorMix, Color::white);
  FIELD(0, float, colorMixBlend, 0.25f);
  FIELD(0, float, agonyTint);  // fades by itself
  FIELD(0, int32_t, downScale, 4);
  FIELD(0, float, amount, 1);
  FIELD(0, int32_t, blurPass, 1);  // 1 or 2
  FIELD(0, Ref<eng::Shader>, bloomShader);

  void OnDamage() { agonyTint = 1; }
  void enable() override;
  void disable() override { apply = nullptr; }

 protected:
  void draw(eng::RenderTexture& source, eng::Texture* target) override;
};

// Smears the picture away from a point.
class TESSIK2_RadialBlur : public ShaderEffect {
  CLASS(TESSIK2_RadialBlur, ShaderEffect);
  FIELD(0, float, BlurRadiusX, 5);  // pixels
  FIELD(0, float, BlurRadiusY, 5);
  FIELD(0, float, FocusPositionX, 0.5f);
  FIELD(0, float, FocusPositionY, 0.5f);
  FIELD(0, Ref<eng::Shader>, radialBlurShader);

  void enable() override { takeShader(radialBlurShader, "Hidden/RadialBlur"); }

 protected:
  void draw(eng::RenderTexture& source, eng::Texture* target) override;
};

// The name under which other maps carry it.
class RadialBlur_TESSIK2 : public TESSIK2_RadialBlur {
  CLASS(RadialBlur_TESSIK2, TESSIK2_RadialBlur);
};

// Changes the colours by a chart or a matrix, without the passes of render/passes.
class ColorGrading_TESSIK2 : public ShaderEffect {
  CLASS(ColorGrading_TESSIK2, ShaderEffect);
  FIELD(0, int32_t, Quality, 1);  // 1: by the chart
  FIELD(0, Ref<eng::Texture>, lut);
  FIELD(0, Vec4, colorMatrix0, 1, 0, 0, 0);
  FIELD(0, Vec4, colorMatrix1, 0, 1, 0, 0);
  FIELD(0, Vec4, colorMatrix2, 0, 0, 1, 0);
  FIELD(0, Ref<eng::Shader>, colorGradingShader);

  void enable() override;

 protected:
  void draw(eng::RenderTexture& source, eng::Texture* target) override;
};

// Lets the objects on the layer "Distortion" read the view without them, as "_RefractionTex".
class TESSIK2_ScreenDistortion : public eng::Component {
  CLASS(TESSIK2_ScreenDistortion, eng::Component);
  FIELD(0, Handle<eng::Camera>, m_camera);
  FIELD(0, Ref<eng::RenderTexture>, m_tex);

  void wake() override;
  void enable() override { switchCamera(true); }
  void disable() override { switchCamera(false); }
  void preCull() override { eng::globalShaderValues().set("_RefractionTex", m_tex); }
  void postDraw() override { eng::globalShaderValues().set("_RefractionTex", Ref<eng::Texture>()); }
  void destroy() override;

 private:
  void switchCamera(bool on);
};
