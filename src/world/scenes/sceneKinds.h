#pragma once
#include "world/scenes/Scene.h"

// A map whose fights and actions this client runs.
class ClientScene : public Scene {
  CLASS(ClientScene, Scene);
  using Scene::OnCombatFinish;
  void OnEnter() override;
  void DoBeforeLoadingScene() override;
  void DoAfterLoadingScene() override;
  void OnCombatStart() override;
  void OnCombatFinish() override;
  void OnExit() override;
};

// A map that the server runs.
class ServerScene : public Scene {
  CLASS(ServerScene, Scene);
  using Scene::OnCombatFinish;
  void OnEnter() override;
  void DoBeforeLoadingScene() override;
  void DoAfterLoadingScene() override;
  void OnCombatStart() override;
  void OnCombatFinish() override;
  void OnExit() override;
};

class scene_helper : public Object {
  CLASS(scene_helper, Object);
  static Ref<Scene> CreateScene(int32_t sceneType);  // none for a SceneType without a class
};
