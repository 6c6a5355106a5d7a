/*
 * Adds light shafts to a picture: Draw masks the source into a half-size texture, blurs that back
 * and forth between two borrowed textures with a growing radius, and blends the result with the
 * source into dest. The material is shared and its values are set just before the draws that use
 * them, so the order of the steps matters.
 */
#include "render/passes/TESSIK2_LightShaftEffect.h"

#include "render/camera/imageSteps.h"

DESCRIBE(LightShaftEffectSettings, TESSIK2_LightShaftEffect)

namespace {
enum ShaftPass { kShaftMask, kShaftBlur, kShaftScreen, kShaftAdd, kShaftStencil };
}

void TESSIK2_LightShaftEffect::drawMasked(const Ref<eng::Texture>& source, const Ref<eng::Texture>& dest, int pass) {
  if (LightShaftEffectSettings::enableStencil) eng::drawImage(nullptr, dest, shaftMaskMat.get(), kShaftStencil);
  eng::drawImage(source, dest, shaftMaskMat.get(), pass);
}

bool TESSIK2_LightShaftEffect::Draw(const Ref<eng::Texture>& source, const Ref<eng::Texture>& dest) {
  if (!shaftMaskMat) shaftMaskMat = drawableMaterial("TESSIK2/PostProcess/TESSIK2_LightShaft");
  if (!shaftMaskMat) return false;
  eng::Material& material = *shaftMaskMat;
  const int width = source->width() / 2, height = source->height() / 2,
            depth = LightShaftEffectSettings::enableStencil ? 16 : 0;
  const Borrowed shafts(width, height, depth, Borrowed::Format::ARGB32),
      between(width, height, depth, Borrowed::Format::ARGB32);
  const Vec3 light =
      lightPostion && eng::mainCamera() ? eng::mainCamera()->toViewport(lightPostion->pos()) : Vec3(0.5f, 0.5f, 0);
  material.set("_LightPosition", Vec4(light, 0));
  drawMasked(source, shafts, kShaftMask);

  const float ratio = float(shafts->height()) / shafts->width(), area = lightScreenRange * lightScreenRange;
  material.set("_ScreenRatio", ratio);
  material.set("_LightScreenRange", Vec4(area, 1 / area, 0, 0));
  // Two steps an iteration, so the last one ends in shafts, which is what gets blended. With the
  // defaults, 16 and 2 iterations, the radii are 4, 8, 12 and 16 pixels as a share of the height;
  // ratio makes x the same number of pixels.
  for (int step = 1; step <= 2 * radialBlurIterations; step++) {
    const float radius = step * 0.25f * sunShaftBlurRadius / shafts->height();
    material.set("_BlurRadius4", Vec4(ratio * radius, radius, 0, 0));
    drawMasked(step % 2 ? shafts : between, step % 2 ? between : shafts, kShaftBlur);
  }

  // A light with negative z gets the default colour; the middle of the screen has z 0 and keeps
  // lightColor.
  material.set("_LightColor", light.z >= 0 ? lightColor * lightIntensity : Color());
  material.set("_ShaftBufferTex", shafts);
  eng::drawImage(source, dest, &material, screenBlendMode == ShaftsScreenBlendMode::Add ? kShaftAdd : kShaftScreen);
  return true;
}
