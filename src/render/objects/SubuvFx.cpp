/*
 * Plays a texture sheet by moving the tiling of the target's material from cell to cell. update
 * waits for stepIsDue, advances _curIndex and calls SetTextureUV; after the last cell it stops, or
 * pauses and begins again.
 */
#include "render/objects/SubuvFx.h"

#include "engine/random.h"
#include "engine/time.h"
#include "render/objects/materialOf.h"

DESCRIBE(SubuvFx)

void SubuvFx::start() {
  if (invokeTime != 0 && targetObj) {
    delay(&SubuvFx::InvokeFunc, invokeTime);
    targetObj->active(false);
  }
  SetTextureUV();
}

void SubuvFx::InvokeFunc() {
  if (targetObj) targetObj->active(true);
}

int32_t SubuvFx::GetRamdomIndex() const { return eng::range(1, columns() * lines()); }

void SubuvFx::SetTextureUV() {
  eng::Material* material = targetObj ? ownMaterialOf(*targetObj) : nullptr;
  if (!material) return;
  const int32_t cell = (isRandom ? GetRamdomIndex() : _curIndex) - 1, line = cell / columns();
  const Vec2 size(1.f / columns(), 1.f / lines());
  material->tiling("_MainTex", {size * Vec2(cell % columns(), isSequence ? line : lines() - 1 - line), size});
}

void SubuvFx::update() {
  if (!_update) return;
  if (_loopWait) return waitOutPause();
  if (!stepIsDue()) return;
  if (_curIndex < columns() * lines()) {
    _curIndex++;
    return SetTextureUV();
  }
  // Without isLoop this ends the updates for good. With it the index goes back to 1 at once, but
  // the last cell stays in view until waitOutPause has counted loopInterval.
  _update = _loopWait = isLoop;
  if (!isLoop) return;
  _curIndex = 1;
  waitOutPause();
}

bool SubuvFx::stepIsDue() {
  // Just the counter in use advances; fPS 1 makes a step due in each frame.
  if (isFPS ? ++_framePre < fPS : (_timePre += eng::delta()) < delayTime) return false;
  _framePre = 0;
  _timePre = 0;
  return true;
}

void SubuvFx::waitOutPause() {
  _timePre += eng::delta();
  if (_timePre < loopInterval) return;
  _timePre = 0;
  _loopWait = false;
  SetTextureUV();
}

void SubuvFx::DrawMesh() {
  const auto mesh = make<eng::Mesh>();
  for (const Vec2 corner : {Vec2(0, 0), {0, 1}, {1, 1}, {1, 1}, {1, 0}, {0, 0}}) {
    mesh->indices.push_back(mesh->vertices.size());
    mesh->vertices.push_back({.pos = Vec3(corner * 100), .uv = corner});
  }
  mesh->changed();
  targetObj->getOrAdd<eng::MeshRenderer>()->mesh = mesh;
}
