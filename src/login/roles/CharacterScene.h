#pragma once
#include "world/scenes/Scene.h"

// Where characters are chosen and made.
class CharacterScene : public Scene {
  CLASS(CharacterScene, Scene);
  void OnEnter() override;
  void DoBeforeLoadingScene() override;
  void DoAfterLoadingScene() override;
  void OnCombatStart() override;
  void OnCombatFinish() override;
  void OnExit() override;
};
