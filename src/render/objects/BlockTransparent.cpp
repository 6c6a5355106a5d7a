/*
 * Swaps the shader of a node while it stands between the camera and the player. update lets time
 * run only while the node is visible, and CheckBlock casts the rays whose outcome ChangeMaterial
 * turns into a change of shader.
 */
#include "render/objects/BlockTransparent.h"

#include "assets/ShaderRuntime.h"
#include "engine/time.h"
#include "engine/world/physics.h"
#include "render/objects/materialOf.h"
#include "world/cameras/CameraManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(BlockTransparent)

void BlockTransparent::enable() {
  const eng::Renderer* renderer = node().get<eng::Renderer>();
  if (!renderer || !node().get<eng::Collider>()) return enabled(false);
  const Handle<eng::Camera> camera = CameraManager::GetInstance()->Camera();
  _IsVisible = camera && renderer->bounds().reachesInto(camera->planes());
}

void BlockTransparent::update() {
  if (_IsVisible) _PassTime += eng::delta();
  if (_PassTime <= _CheckTime) return;
  _PassTime = 0;
  CheckBlock();
}

void BlockTransparent::CheckBlock() {
  const Handle<PlayerAvatar> player = PlayerAvatar::Player();
  const Handle<eng::Camera> camera = CameraManager::GetInstance()->Camera();
  const eng::Collider* collider = node().get<eng::Collider>();
  if (!player || !camera || !collider) return;
  const Vec3 eye = camera->node().pos();
  // The rays are tested against this collider alone. For a player 2 high they aim 1.5 and 0.5
  // above its position, and both must hit: a low wall that covers just the legs stays opaque.
  const auto hides = [&](float partOfHeight) {
    const Vec3 way = player->position() + Vec3::up * (partOfHeight * player->GetHeight()) - eye;
    return bool(eng::ray(*collider, eye, way, way.length()));
  };
  ChangeMaterial(hides(0.75f) && hides(0.25f));
}

void BlockTransparent::ChangeMaterial(bool isBlock) {
  if (std::exchange(_IsBlock, isBlock) == isBlock) return;
  if (isBlock && !s_BlockShader) s_BlockShader = ShaderRuntime::Find("TESSIK2/Environment/BlockObjectTransparent");
  eng::Material* material = s_BlockShader ? ownMaterialOf(node()) : nullptr;
  if (!material) return;
  // The old shader is kept at the swap and put back only if the block shader is still there, so a
  // shader set by other code in the meantime survives.
  if (isBlock)
    _NormalShader = std::exchange(material->shader, s_BlockShader);
  else if (material->shader == s_BlockShader)
    material->shader = _NormalShader;
}
