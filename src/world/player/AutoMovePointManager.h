#pragma once
#include "world/scenes/SceneManager.h"

// The point of a scene towards which the player goes while he fights by himself.
class AutoMovePointManager : public SceneManager {
  CLASS(AutoMovePointManager, SceneManager);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void SetCurrAutoMovePoint(const std::string& point);  // "10.5,0,-3"; any other text leaves the old one
  Vec3 GetAutoMovePoint() const;
  void ClearAutoMovePoint();

 private:
  Vec3 _autoMovePos;
};
