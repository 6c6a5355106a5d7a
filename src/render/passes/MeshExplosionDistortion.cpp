/*
 * Registers with the main camera's distortion pass in enable() and releases that in disable(). In
 * between, late() advances a clock and writes the two curves' values to the node's own material.
 */
#include "render/passes/MeshExplosionDistortion.h"

#include "engine/Screen.h"
#include "engine/time.h"
#include "render/objects/materialOf.h"

DESCRIBE(MeshExplosionDistortion)

void MeshExplosionDistortion::enable() {
  if (DistortionRenderPass::EnableDistortionRenderPassFor(eng::mainCamera()))
    registered_ = RenderPassPipelineManager::find<DistortionRenderPass>(eng::mainCamera());
}

void MeshExplosionDistortion::disable() {
  if (Distortion) distortTime = 0;
  if (const auto pass = std::exchange(registered_, nullptr))
    DistortionRenderPass::DisableDistortionRenderPassFor(pass->HostCamera.get());
}

void MeshExplosionDistortion::late() {
  // A lifetime of zero or less stops here, before the division below.
  eng::Material* material = Distortion && LiftTime > 0 ? ownMaterialOf(node()) : nullptr;
  if (!material) return;
  distortTime = std::max(0.f, distortTime + eng::delta());
  // Without a loop the time stays at the end, so progress remains 1.
  if (distortTime >= LiftTime) distortTime = IsLoop ? 0 : LiftTime;
  const float progress = distortTime / LiftTime;
  const Vec2 pixels = eng::screen().size();
  material->set("_strength", std::clamp(DistortionStrength.at(progress), -5.f, 5.f) * 1000);
  material->set("_baseColor", material->color("_baseColor").withAlpha(clamp01(DistortionAlpha.at(progress))));
  material->set("_screenParam", Vec4(1 / pixels.x, 1 / pixels.y, 0, 0));
}
