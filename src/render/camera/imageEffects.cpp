/*
 * Holds the effects that redraw a camera's finished picture, and one that supplies a second view.
 * A ShaderEffect gets its material through takeShader when it is enabled; image then calls the
 * effect's own draw, or copies the picture unchanged while there is no material. The distortion
 * works differently: its extra camera fills a texture, which the shaders can read globally only
 * between preCull and postDraw of its node.
 */
#include "render/camera/imageEffects.h"

#include "assets/ShaderRuntime.h"
#include "engine/layers.h"
#include "engine/Node.h"
#include "engine/Screen.h"
#include "engine/time.h"
#include "render/camera/imageSteps.h"

DESCRIBE(ShaderEffect, TESSIK2_MobileBloom, TESSIK2_RadialBlur, RadialBlur_TESSIK2, ColorGrading_TESSIK2,
         TESSIK2_ScreenDistortion)

bool ShaderEffect::takeShader(Ref<eng::Shader>& shader, const std::string& usualName) {
  // A shader set in the field wins over the usual name. An existing material is kept, so enabling
  // again makes a new one only after apply was cleared, as the bloom does in disable.
  if (!shader) shader = ShaderRuntime::Find(usualName);
  if (!apply) apply = drawableMaterial(shader);
  if (!apply) enabled(false);
  return bool(apply);
}

void ShaderEffect::image(eng::RenderTexture& source, eng::Texture* target) {
  if (apply)
    draw(source, target);
  else
    eng::drawImage(&source, target);
}

void TESSIK2_MobileBloom::enable() {
  // Each successful enabling goes back to one blur pass, so a 2 has to be set afterwards.
  if (takeShader(bloomShader, "Hidden/MobileBloom_TESSIK2")) blurPass = 1;
}

void TESSIK2_MobileBloom::draw(eng::RenderTexture& source, eng::Texture* target) {
  enum Pass { kCombine = 0, kBright = 1, kBlurUp = 2, kBlurAcross = 3, kBrightInAgony = 5, kBlurAtOnce = 7 };
  // After OnDamage sets it to 1, the tint falls below 0.5 in about 0.18 seconds and reaches 0 in
  // about 0.36.
  agonyTint = clamp01(agonyTint - 2.75f * eng::delta());
  const int width = source.width() / std::max(downScale, 1), height = source.height() / std::max(downScale, 1);
  const Borrowed a(width, height, 0, Borrowed::Format::RGB565), b(width, height, 0, Borrowed::Format::RGB565);
  apply->set("_ColorMix", colorMix);
  apply->set("_Parameter", Vec4(colorMixBlend * 0.25f, amount, 0, 1 - intensity - agonyTint));
  apply->set("_MainTex_TexelSize", Vec4(1.f / a->width(), 1.f / a->height(), 0, 0));
  eng::drawImage(&source, a, apply.get(), agonyTint >= 0.5f ? kBrightInAgony : kBright);
  eng::drawImage(a, b, apply.get(), blurPass == 2 ? kBlurUp : kBlurAtOnce);
  if (blurPass == 2) eng::drawImage(b, a, apply.get(), kBlurAcross);
  // Two blur passes end in a, a single one in b.
  apply->set("_Bloom", blurPass == 2 ? a : b);
  eng::drawImage(&source, target, apply.get(), kCombine);
}

void TESSIK2_RadialBlur::draw(eng::RenderTexture& source, eng::Texture* target) {
  apply->set("_BlurRadius4", Vec4(BlurRadiusX / source.width(), BlurRadiusY / source.height(), 0, 0));
  apply->set("_FocusPosition", Vec4(FocusPositionX, FocusPositionY, 0, 0));
  eng::drawImage(&source, target, apply.get());
}

void ColorGrading_TESSIK2::enable() {
  if (takeShader(colorGradingShader, "TESSIK2/PostProcess/ColorCorrection2DLut") && !lut) enabled(false);
}

void ColorGrading_TESSIK2::draw(eng::RenderTexture& source, eng::Texture* target) {
  if (Quality == 1 && !lut) return eng::drawImage(&source, target);
  if (Quality == 1) {
    const float h = lut->height();
    // With a chart 16 high this is (0.9375, 0.03125, 0.03125, 16). Scaling 0..1 by the first and
    // adding the second gives 0.03125..0.96875, the centres of the first and last rows.
    apply->set("_ScaleBias", Vec4((h - 1) / h, 0.5f / h, 0.5f / h, h));
    apply->set("_ClutTex", lut);
  } else {
    apply->set("_ColorMatrix0", colorMatrix0);
    apply->set("_ColorMatrix1", colorMatrix1);
    apply->set("_ColorMatrix2", colorMatrix2);
  }
  eng::drawImage(&source, target, apply.get(), Quality == 1 ? 0 : 1);
}

void TESSIK2_ScreenDistortion::wake() {
  if (!m_camera) m_camera = eng::create("Distortion Camera")->add<eng::Camera>();
  m_tex = eng::RenderTexture::create(int(eng::screen().size().x), int(eng::screen().size().y), 24);
  m_camera->node().parent(&node());
  if (const eng::Camera* own = node().get<eng::Camera>()) copyCamera(*own, *m_camera);
  // The target and layers are set after copyCamera, which would overwrite them.
  m_camera->target = m_tex;
  m_camera->layers &= ~eng::maskOf({"Distortion"});
}

void TESSIK2_ScreenDistortion::switchCamera(bool on) {
  if (m_camera) m_camera->enabled(on);
}

void TESSIK2_ScreenDistortion::destroy() {
  if (m_camera) eng::destroyNow(&m_camera->node());
}
