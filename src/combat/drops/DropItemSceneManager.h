#pragma once
#include "world/scenes/SceneManager.h"

// Picks up the drops near the player.
class DropItemSceneManager : public SceneManager {
  CLASS(DropItemSceneManager, SceneManager);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void CheckDropItemIgnoreMoving();
};
