/*
 * Drives shader values over time. The scrolling, sweeping and growing components keep their
 * progress in a member, advance it by the frame's delta and write it to their node's material.
 * Lightning keeps no progress: it reads its strength from the game clock and writes global shader
 * values, with a keyword on the shared materials that disable() takes back.
 */
#include "render/objects/materialAnimations.h"

#include "engine/Stage.h"
#include "engine/time.h"
#include "render/objects/curveTime.h"
#include "render/objects/materialOf.h"

DESCRIBE(UVAnim, LogoFlash, GrowingBranch, Lightning)

void UVAnim::update() {
  dir += Direction * (eng::delta() * speed);
  if (eng::Material* material = ownMaterialOf(node()))
    material->tiling("_Layer1Tex", {dir, material->tiling("_Layer1Tex").size()});
  // Once x passes 64 the whole offset starts again from zero, y included.
  if (dir.x > 64) dir = {};
}

void LogoFlash::update() {
  if (!_IsLimit || _LimitCount > 0) sweep();
  if (eng::Material* material = sharedMaterialOf(node())) material->set("_Offset", _StartOffset + _Offset);
}

void LogoFlash::sweep() {
  if (_Wait > 0) {
    _Wait -= eng::delta();
    return;
  }
  // At the default speed of 0.5 a sweep lasts two seconds, until the offset passes 1. A negative
  // speed ends it beyond -1.
  _Offset += _Speed * eng::delta();
  if (std::abs(_Offset) <= 1) return;
  _Offset = 0;
  _Wait = _Interval;
  if (_IsLimit) _LimitCount--;
}

void GrowingBranch::update() {
  m_visualRange = std::min(1.f, m_visualRange + m_growSpeed * eng::delta());
  eng::Material* material = ownMaterialOf(node());
  if (!material) return;
  material->set("_AlphaReduce", 1 - m_visualRange);
  // At a range of 0.5 the two values are 0.5 and 2; fully grown, they are 0 and 1.
  material->set("_RangeScale", 1 / m_visualRange);
}

void Lightning::update() {
  // The flag stays on until disable(), so the walk through the whole stage isn't repeated in every
  // frame.
  if (!enableLightningForAll) switchKeyword(true);
  const float strength = std::max(0.f, valueAt(intensity, eng::gameTimeD() / durationScale) * intensityScale);
  eng::globalShaderValues().set("g_lightningColor", color * strength);
  eng::globalShaderValues().set("g_lightningDir",
                                Vec4(normalise(Vec3(lightningDirX, lightningDirY, lightningDirZ)), 0));
}

void Lightning::disable() {
  eng::globalShaderValues().set("g_lightningColor", Vec4());
  eng::globalShaderValues().set("g_lightningDir", Vec4());
  switchKeyword(false);
}

void Lightning::switchKeyword(bool on) {
  enableLightningForAll = on;
  for (const auto& scene : eng::stage().scenes)
    for (const auto& root : scene->roots)
      for (const auto* renderer : root->below<eng::MeshRenderer>())  // one that is switched off may be on in the flash
        if (renderer->shared()) renderer->shared()->keyword("LIGHTNING_ON", on);
}
