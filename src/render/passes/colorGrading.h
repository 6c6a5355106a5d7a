#pragma once
#include "render/passes/PostProcessRenderPass.h"
#include "render/passes/TESSIK2_LightShaftEffect.h"
#include "render/passes/TESSIK2_ScreenDistortionEffect.h"

// The effects of the post-process pass, and the components with which a map puts them on its camera.

// Changes the colours: at quality level 0 by a chart, above by a matrix.
class PostProcessColorGrading : public PostProcessEffect {
  CLASS(PostProcessColorGrading, PostProcessEffect);
  Ref<eng::Texture> ColorChart;
  Vec4 ColorMatrix0{1, 0, 0, 0}, ColorMatrix1{0, 1, 0, 0}, ColorMatrix2{0, 0, 1, 0};

  bool canDraw() const override { return PostProcessEffect::canDraw() && (!usesChart() || ColorChart); }
  void Draw(const Ref<eng::RenderTexture>& input, const Ref<eng::Texture>& output) override;

 protected:
  std::string shaderName() const override { return "TESSIK2/PostProcess/TESSIK2_ColorGrading"; }
  bool usesChart() const { return QualityLevel() < 1; }
  void setGrading();
};

ENUM(DOFPATTERN, int32_t, DOFP_DEPTH = 1, DOFP_HEIGHT = -1, DOFP_BOTH = 0);

// The same together with bloom and depth of field, and with light shafts and a waving screen where there are such.
class PostProcessMobileBloomDofColorGrading : public PostProcessColorGrading {
  CLASS(PostProcessMobileBloomDofColorGrading, PostProcessColorGrading);
  Handle<TESSIK2_ScreenDistortionEffect> ScreenDistortion;
  Handle<TESSIK2_LightShaftEffect> LightShaft;
  Handle<eng::Node> FocusTransform;
  int32_t DownScale = 4, DOFPattern = 0;
  float DOFApature = 1, BloomStrength = 0.45f, BloomCutoff = 0.4f, Saturation = 1;
  Color SelColor = Color::white, TargetColor = Color::white;

  bool canDraw() const override { return PostProcessColorGrading::canDraw() && FocusTransform; }
  void Draw(const Ref<eng::RenderTexture>& input, const Ref<eng::Texture>& output) override;

 protected:
  std::string shaderName() const override { return "TESSIK2/PostProcess/TESSIK2_MobileBloomDofColorGrading"; }

 private:
  void setValues();
};

// While it is on, the camera on its node has the effect. Two of one kind share it.
class GradingComponent : public eng::Component {
  CLASS(GradingComponent, eng::Component);
  FIELD(0, int32_t, CGQualityLevel);
  FIELD(0, Ref<eng::Texture>, ColorChart2D);
  FIELD(0, Vec4, ColorMatrix0, 1, 0, 0, 0);
  FIELD(0, Vec4, ColorMatrix1, 0, 1, 0, 0);
  FIELD(0, Vec4, ColorMatrix2, 0, 0, 1, 0);

  void disable() override;
  void update() override;

 protected:
  void join(PostProcessEffectID id, const Ref<PostProcessColorGrading>& fresh);
  Ref<PostProcessColorGrading> effect_;

 private:
  Handle<PostProcessRenderPass> pass_;
  PostProcessEffectID id_{};
};

class TESSIK2_ColorGrading : public GradingComponent {
  CLASS(TESSIK2_ColorGrading, GradingComponent);
  void enable() override { join(PostProcessEffectID::PPEID_COLORGRADING, make<PostProcessColorGrading>()); }
};

class TESSIK2_MobileBloomDofColorGrading : public GradingComponent {
  CLASS(TESSIK2_MobileBloomDofColorGrading, GradingComponent);
  FIELD(0, Handle<TESSIK2_ScreenDistortionEffect>, ScreenDistortion);
  FIELD(0, Handle<TESSIK2_LightShaftEffect>, LightShaft);
  FIELD(0, int32_t, DownScale, 4);
  FIELD(0, DOFPATTERN, DOFPattern, DOFPATTERN::DOFP_HEIGHT);
  FIELD(0, Handle<eng::Node>, FocusTransform);
  FIELD(0, float, DOFApature, 1);
  FIELD(0, float, BloomStrength, 0.45f);
  FIELD(0, float, BloomCutoff, 0.4f);
  FIELD(0, float, Saturation, 1);
  FIELD(0, Color, SelColor, Color::white);  // becomes the next
  FIELD(0, Color, TargetColor, Color::white);

  TESSIK2_MobileBloomDofColorGrading() { CGQualityLevel = 1; }
  void enable() override { join(PostProcessEffectID::PPEID_BLOOMDOFCG, make<PostProcessMobileBloomDofColorGrading>()); }
  void update() override;
};
