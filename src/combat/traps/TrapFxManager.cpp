/*
 * Plays a trap's effects at given positions in the scene, one at a time, and clears them when the
 * trap leaves. Loaded effects are gathered under one common node.
 */
#include "combat/traps/TrapFxManager.h"

#include "kernel/Method.h"

DESCRIBE(TrapVisibleFx, TrapFxManager)

void TrapVisibleFx::OnLoaded(eng::Node* object) {
  SCRIPTED(OnLoaded, object);
  hang(*object, *TrapFxManager::TrapFxGo());
  // The place is set after the parent, so hanging the effect there can't shift it afterwards.
  object->pos(_position);
}

Found<eng::Node> TrapFxManager::TrapFxGo() {
  STATIC_GETTER(TrapFxManager, TrapFxGo);
  // Looked up on each call and not remembered, since the node can vanish with its scene.
  eng::Node* found = eng::find("TrapFxGo");
  return found ? found : eng::create("TrapFxGo");
}

void TrapFxManager::PlayVisibleFx(int32_t fxId, Vec3 position) {
  SCRIPTED(PlayVisibleFx, fxId, position);
  if (const auto effect = showOnly(fxId)) effect->position(position);
}

void TrapFxManager::OnEnter() { SCRIPTED(OnEnter); }

void TrapFxManager::OnExit() {
  SCRIPTED(OnExit);
  Release();
}

void TrapFxManager::Release() {
  SCRIPTED(Release);
  ClearAllFx();
}
