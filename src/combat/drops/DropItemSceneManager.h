#pragma once
#include "world/scenes/SceneManager.h"

// The player picks the drops that he stands at: a few times a second, and whenever a move has stopped.
class DropItemSceneManager : public SceneManager {
  CLASS(DropItemSceneManager, SceneManager);
  CONSTANT(float, INTERVAL, 0.4f);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void Update();
  void CheckDropItem(bool ignoreMoving);
  void CheckDropItemIgnoreMoving();

 private:
  float timer = 0;  // since the last check
};
