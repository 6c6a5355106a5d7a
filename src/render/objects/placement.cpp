/*
 * Fits objects into the picture: effects are shifted towards the camera, flat shadows learn their
 * height above the ground, and copies of a template find their light maps. ParticleZOffset works
 * in update(), through the node or the shader; PlanarShadow does so only after its root has moved.
 * PrefabLightmapData1 does its work once, in wake().
 */
#include "render/objects/placement.h"

#include "engine/Effect.h"
#include "engine/system/Console.h"
#include "engine/world/lighting.h"
#include "engine/world/physics.h"
#include "kernel/text.h"
#include "render/objects/materialOf.h"

DESCRIBE(ParticleZOffset, PlanarShadow, RendererInfo, PrefabLightmapData1)

void ParticleZOffset::SetZOffset() {
  if (!UseShaderZOffset) return;
  // The list is gathered once, so effects added below the node later don't get the offset.
  if (pss.empty())
    for (const eng::Effect* effect : node().below<eng::Effect>()) pss.push_back(&effect->node());
  for (const auto& particles : pss)
    if (eng::Material* material = particles ? ownMaterialOf(*particles) : nullptr) material->set("_ZOffset", ZOffset);
}

bool ParticleZOffset::findCamera() {
  if (!CameraMain) CameraMain = eng::mainCamera();
  if (const eng::Node* named = CameraMain ? nullptr : eng::find("Main Camera")) CameraMain = named->get<eng::Camera>();
  if (!CameraMain) eng::error("Can't find the Camera Object");
  return bool(CameraMain);
}

void ParticleZOffset::update() {
  if (UseShaderZOffset) return SetZOffset();
  if (!findCamera()) return;
  if (!tm) tm = &node();
  if (!Dynamic && !org_pos) org_pos = tm->pos();
  // The shift starts from the stored place unless Dynamic is set. Then it starts from the current
  // one, which still holds the last frame's shift if nothing has moved the node back.
  tm->pos((Dynamic ? tm->pos() : *org_pos) - CameraMain->node().forward() * ZOffset);
}

void PlanarShadow::start() {
  eng::Renderer* renderer = node().get<eng::Renderer>();
  if (!renderer) return eng::error("错误，没有找到 Renderer");
  const auto* skin = cast<eng::SkinnedRenderer>(renderer);
  mRootTrans = skin && skin->rootBone ? skin->rootBone.get() : &node();
  const Ref<eng::Material>& material = renderer->own();
  if (!material || !material->shader || !contains(material->shader->name, "PlanarShadow"))
    return eng::error("错误，没有找到 PlanarShadow 材质");
  // Stays empty after an error above, which keeps update() from doing anything.
  mPlanarShadowMat = material;
  UpdateMatProperties();
}

void PlanarShadow::update() {
  if (mPlanarShadowMat && mRootTrans && mRootTrans->pos() != mLastPos) UpdateMatProperties();
}

void PlanarShadow::UpdateMatProperties() {
  // Stored even when the ray finds no ground, so the next try comes only when the root moves
  // again.
  mLastPos = mRootTrans->pos();
  // The ray starts one unit above the root, so ground level with the root is still hit.
  const eng::RayHit ground = eng::ray(mLastPos + Vec3::up, -Vec3::up, INFINITY, ShadowReceiver);
  if (!ground) return;
  mPlanarShadowMat->set("_TargetPos", Vec4(mLastPos, 0));
  // A root at y = 2 over ground at y = 0.5 gives a height of 1.5.
  mPlanarShadowMat->set("_Height", mLastPos.y - ground.point.y);
}

void PrefabLightmapData1::ApplyRendererInfo(const std::vector<Ref<RendererInfo>>& infos, int32_t lightmapOffsetIndex) {
  for (const auto& info : infos) {
    if (!info || !info->renderer) continue;
    info->renderer->lightMap = lightmapOffsetIndex + info->lightmapIndex;
    info->renderer->lightMapPlace = info->lightmapOffsetScale;
  }
}

void PrefabLightmapData1::wake() {
  if (m_RendererInfo.empty()) return;
  auto& all = eng::lighting().lightMaps;
  // The size must be read before the insertion below. With three maps in the world, a renderer
  // with index 1 gets 4.
  ApplyRendererInfo(m_RendererInfo, all.size());
  all.insert(all.end(), m_Lightmaps.begin(), m_Lightmaps.end());
}
