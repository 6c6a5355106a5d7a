/*
 * Gives two kinds of map their steps for entering, loading, fighting and leaving, and makes the
 * scene for a given type. A ClientScene adds a buff on entering and removes it on leaving, stops
 * its actions after a fight and reports completion by an event. A ServerScene starts the combat,
 * turns the AI state off at its end and clears the other entities on leaving.
 */
#include "world/scenes/sceneKinds.h"

#include "events/EventDispatcher.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "login/roles/CharacterScene.h"
#include "world/ai/EntityAI.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/SceneAnimatorManager.h"

DESCRIBE(ClientScene, ServerScene, scene_helper)

void ClientScene::OnEnter() {
  SCRIPTED(OnEnter);
  // The player has to exist before the scene is entered. OnCombatFinish() sets the flag back to
  // true.
  PlayerAvatar::Player()->canBeAttached = false;
  AddBuff();
}
void ClientScene::DoBeforeLoadingScene() { SCRIPTED(DoBeforeLoadingScene); }
void ClientScene::DoAfterLoadingScene() {
  SCRIPTED(DoAfterLoadingScene);
  _sceneAnimatorManager = make<SceneAnimatorManager>(this);
}
void ClientScene::OnCombatStart() {
  SCRIPTED(OnCombatStart);
  startCombat();
}
void ClientScene::OnCombatFinish() {
  SCRIPTED(OnCombatFinish);
  // Actions are stopped and _isCombatComplete is set before the event goes out, so its listeners
  // meet a finished fight.
  TerminateAllActions();
  EntityAI::aiState = false;
  PlayerAvatar::Player()->canBeAttached = true;
  _isCombatComplete = true;
  EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Complete);
}
void ClientScene::OnExit() {
  SCRIPTED(OnExit);
  RemoveBuff();
  DestoryAllOtherEntities();
}

void ServerScene::OnEnter() { SCRIPTED(OnEnter); }
void ServerScene::DoBeforeLoadingScene() { SCRIPTED(DoBeforeLoadingScene); }
void ServerScene::DoAfterLoadingScene() {
  SCRIPTED(DoAfterLoadingScene);
  _sceneAnimatorManager = make<SceneAnimatorManager>(this);
}
void ServerScene::OnCombatStart() {
  SCRIPTED(OnCombatStart);
  startCombat();
}
void ServerScene::OnCombatFinish() {
  SCRIPTED(OnCombatFinish);
  EntityAI::aiState = false;
}
void ServerScene::OnExit() {
  SCRIPTED(OnExit);
  DestoryAllOtherEntities();
}

Ref<Scene> scene_helper::CreateScene(int32_t sceneType) {
  SCRIPTED_STATIC(scene_helper, CreateScene, sceneType);
  if (sceneType == SceneType::CHARACTER_SCENE) return make<CharacterScene>();
  if (sceneType == SceneType::CLIENT_SCENE) return make<ClientScene>();
  if (sceneType == SceneType::SERVER_SCENE) return make<ServerScene>();
  // Any other number gives null, which the caller has to check for.
  return nullptr;
}
