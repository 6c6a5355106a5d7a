/*
 * Builds a grid over the screen in update and draws a picture through it with the caller's
 * material. Draw does nothing until the grid exists, so a caller has to check mesh first.
 */
#include "render/passes/TESSIK2_ScreenDistortionEffect.h"

#include "engine/Screen.h"
#include "engine/world/draws.h"
#include "render/passes/PostProcessEffect.h"

DESCRIBE(ScreenDistortionEffectSettings, TESSIK2_ScreenDistortionEffect)

void TESSIK2_ScreenDistortionEffect::update() {
  if (std::exchange(_vertCountX, VerticesCountX) == VerticesCountX) return;
  const Vec2 pixels = eng::screen().size();
  // The rows follow from the column spacing: 9 corners across 1280 by 720 pixels lie 160 apart,
  // and 4 whole cells down make 5 rows.
  const float cell = std::max(1.f, pixels.x / std::max(_vertCountX - 1, 1));
  mesh = PostProcessEffect::CreateScreenMesh(_vertCountX, int32_t(pixels.y / cell) + 1);
  mesh->name = "ScreenDistortMesh";
}

void TESSIK2_ScreenDistortionEffect::Draw(const Ref<eng::Texture>& source, const Ref<eng::Texture>& dest,
                                          eng::Material& mat, int pass) const {
  if (!mesh) return;
  mat.set("_DistortParam", Vec4(amount, speed, density, 0));
  eng::drawImage(source, dest, &mat, pass, mesh);
}
