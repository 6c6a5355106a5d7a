#pragma once
#include "world/scenes/SceneManager.h"

class EntityCreature;

// The point of a scene towards which the player goes while he fights by himself.
class AutoMovePointManager : public SceneManager {
  CLASS(AutoMovePointManager, SceneManager);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void SetCurrAutoMovePoint(const std::string& point);  // "10.5,0,-3"; any other text leaves the old one
  Vec3 GetAutoMovePoint() const;  // (0, 0, 0) while there is none
  void ClearAutoMovePoint();
  // Where he looks for somebody to fight: first at the point, then at the nearest enemy beside the picture, who is no
  // entity until he is seen.
  Vec3 placeToSearch(Vec3 point, const EntityCreature& fighter);

 private:
  Vec3 _autoMovePos;
  bool hasArrived_ = false;
};
