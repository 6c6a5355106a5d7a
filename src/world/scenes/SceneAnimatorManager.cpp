/*
 * Switches the map's animators on and off by their distance to the player. OnEnter gathers them
 * once and registers Update, which runs the check at intervals until OnExit; animators added to
 * the map later are not covered.
 */
#include "world/scenes/SceneAnimatorManager.h"

#include "engine/time.h"
#include "engine/world/Animator.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(SceneAnimatorManager, Grass, DynamicGrass, DynamicGrassSimilar)

void SceneAnimatorManager::OnEnter() {
  SCRIPTED(OnEnter);
  const std::vector<Handle<eng::Node>> roots = GameSceneManager::GetInstance()->sceneGameObjects();
  if (roots.empty()) return;
  for (const Handle<eng::Node>& root : roots)
    for (eng::Animator* animator : root->below<eng::Animator>(true)) _animatorList.push_back(animator);
  TessikWorld::RegisterUpdate<SceneAnimatorManagerUpdateDelegate>("SceneAnimatorManager.Update",
                                                                  bind(this, &SceneAnimatorManager::Update));
}

void SceneAnimatorManager::OnExit() {
  SCRIPTED(OnExit);
  _animatorList.clear();
  TessikWorld::UnregisterUpdate("SceneAnimatorManager.Update", bind(this, &SceneAnimatorManager::Update));
}

void SceneAnimatorManager::Update() {
  SCRIPTED(Update);
  timer += eng::delta();
  // The surplus is dropped: at 0.4 seconds a frame the check runs on the third frame, at 1.2, and
  // counting restarts from 0.
  if (timer <= INTERVAL) return;
  timer = 0;
  CheckAnimatorDistance();
}

void SceneAnimatorManager::CheckAnimatorDistance() {
  SCRIPTED(CheckAnimatorDistance);
  constexpr float kReach = 30;
  const auto player = PlayerAvatar::Player();
  // Without a player the animators stay as they are.
  if (!player) return;
  // A handle may have become empty since OnEnter. At exactly 30 the animator still runs.
  for (const Handle<eng::Component>& animator : _animatorList)
    if (animator) animator->enabled(animator->node().pos().distance(player->position()) <= kReach);
}
