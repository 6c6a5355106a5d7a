/*
 * Changes the colours of the captured picture, with or without bloom and depth of field. A
 * component joins on enable: it registers the post-process pass on its camera, offers a new effect
 * and keeps whichever one the pass holds under that id. From then on update copies the component's
 * fields into that effect, which turns them into shader values when it draws. The quality level
 * picks the path throughout: below 1 the chart, otherwise the matrix.
 */
#include "render/passes/colorGrading.h"

#include "render/camera/imageSteps.h"
#include "render/passes/RenderToTextureRenderPass.h"

DESCRIBE(PostProcessColorGrading, PostProcessMobileBloomDofColorGrading, GradingComponent, TESSIK2_ColorGrading,
         TESSIK2_MobileBloomDofColorGrading)

void PostProcessColorGrading::setGrading() {
  if (usesChart()) {
    const float h = ColorChart->height();
    MateralApply->set("_ClutTex", ColorChart);
    // Scale and bias take 0..1 to the centres of the first and last of h texels: with h = 16, 0
    // goes to 0.03125 and 1 to 0.96875.
    MateralApply->set("_ScaleBias", Vec4((h - 1) / h, 0.5f / h, h, 1 / h));
  } else {
    MateralApply->set("_ColorMatrix0", ColorMatrix0);
    MateralApply->set("_ColorMatrix1", ColorMatrix1);
    MateralApply->set("_ColorMatrix2", ColorMatrix2);
  }
}

void PostProcessColorGrading::Draw(const Ref<eng::RenderTexture>& input, const Ref<eng::Texture>& output) {
  setGrading();
  eng::drawImage(input, output, MateralApply.get(), usesChart() ? 0 : 1);
}

void PostProcessMobileBloomDofColorGrading::setValues() {
  const eng::Node& eye = HostCamera->node();
  const Vec3 toFocus = FocusTransform->pos() - eye.pos();
  eng::ShaderValues& globals = eng::globalShaderValues();
  globals.set("_BloomCutoff", BloomCutoff);
  globals.set("_BloomStrength", BloomStrength);
  globals.set("_DOFApature", DOFApature);
  // DOFPattern picks the terms: 1 keeps only the one for depth, -1 only the one for height, 0
  // both. A focus 10 below the eye gives 1 / 10 for height. FocusTransform must be set here, which
  // canDraw asks for.
  globals.set("_DepthFar",
              Vec4(clamp01(1 - DOFPattern) / -toFocus.y, clamp01(DOFPattern + 1) / toFocus.dot(eye.forward()), 0, 0));
  setGrading();
  if (usesChart()) return;
  MateralApply->set("_Saturation", Saturation);
  MateralApply->set("_SelColor", SelColor);
  MateralApply->set("_TargetColor", TargetColor);
}

void PostProcessMobileBloomDofColorGrading::Draw(const Ref<eng::RenderTexture>& input,
                                                 const Ref<eng::Texture>& output) {
  enum Pass { kJoin, kBlur, kByMatrix = 3, kByChart, kWavingByMatrix, kWavingByChart };
  setValues();
  eng::Material& material = *MateralApply;
  const int scale = std::max(DownScale, 1);
  const int width = int(HostCamera->pixels().width) / scale, height = int(HostCamera->pixels().height) / scale;
  constexpr auto kFormat = Borrowed::Format::ARGB32;
  const Borrowed a(width, height, 0, kFormat), b(width, height, 0, kFormat), half(width / 2, height / 2, 0, kFormat);
  eng::drawImage(input, a);
  eng::drawImage(a, b, &material, kBlur);
  eng::drawImage(b, half, &material, kBlur);

  // The shafts are drawn from b into a, so a is then the picture to join and b is free to be the
  // target. Without them, or when Draw returns false, b is the picture and a is free. Either way
  // the join doesn't read the texture it writes.
  const bool hasShafts = LightShaft && LightShaft->enabled() && LightShaft->Draw(b, a);
  const Borrowed& joined = hasShafts ? b : a;
  material.set("_BlurTexA", hasShafts ? a : b);
  material.set("_BlurTexB", half);
  eng::drawImage(nullptr, joined, &material, kJoin);
  material.set("_BlurTexD", joined);

  // Without its mesh the distortion would draw nothing and leave output untouched, so the plain
  // draw takes over.
  if (ScreenDistortion && ScreenDistortion->enabled() && ScreenDistortion->mesh)
    ScreenDistortion->Draw(input, output, material, usesChart() ? kWavingByChart : kWavingByMatrix);
  else
    eng::drawImage(input, output, &material, usesChart() ? kByChart : kByMatrix);
}

void GradingComponent::join(PostProcessEffectID id, const Ref<PostProcessColorGrading>& fresh) {
  const auto camera = node().get<eng::Camera>();
  if (!PostProcessRenderPass::EnablePostProcessRenderPassFor(camera)) return;
  id_ = id;
  pass_ = RenderPassPipelineManager::find<PostProcessRenderPass>(camera);
  if (pass_->AddPostEffects(id, fresh))
    RenderPassPipelineManager::find<RenderToTextureRenderPass>(camera)->captureAs(eng::RenderTexture::Format::ARGB32);
  effect_ = cast<PostProcessColorGrading>(pass_->GetPostEffect(id));
  if (effect_) effect_->Initialize();
}

void GradingComponent::disable() {
  effect_ = nullptr;
  // The exchange makes a second call do nothing, and a component whose join failed has no pass to
  // give back.
  const auto pass = std::exchange(pass_, nullptr);
  if (!pass) return;
  pass->RemovePostEffects(id_);
  PostProcessRenderPass::DisablePostProcessRenderPassFor(pass->HostCamera.get());
}

void GradingComponent::update() {
  if (!effect_) return;
  effect_->QualityLevel(CGQualityLevel);
  if (CGQualityLevel < 1) {
    effect_->ColorChart = ColorChart2D;
    return;
  }
  effect_->ColorMatrix0 = ColorMatrix0;
  effect_->ColorMatrix1 = ColorMatrix1;
  effect_->ColorMatrix2 = ColorMatrix2;
}

void TESSIK2_MobileBloomDofColorGrading::update() {
  GradingComponent::update();
  const auto effect = cast<PostProcessMobileBloomDofColorGrading>(effect_);
  if (!effect) return;
  effect->ScreenDistortion = ScreenDistortion;
  effect->LightShaft = LightShaft;
  effect->DOFPattern = int32_t(DOFPattern);
  effect->DownScale = DownScale;
  effect->FocusTransform = FocusTransform;
  effect->DOFApature = DOFApature;
  effect->BloomStrength = BloomStrength;
  effect->BloomCutoff = BloomCutoff;
  // Only the matrix path of setValues reads the rest.
  if (CGQualityLevel < 1) return;
  effect->SelColor = SelColor;
  effect->TargetColor = TargetColor;
  effect->Saturation = Saturation;
}
