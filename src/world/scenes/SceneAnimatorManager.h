#pragma once
#include "engine/Component.h"
#include "world/scenes/SceneManager.h"

// Only those animations of the map run that are near the player.
class SceneAnimatorManager : public SceneManager {
  CLASS(SceneAnimatorManager, SceneManager);
  CONSTANT(float, INTERVAL, 1);  // seconds between two checks
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void Update();
  void CheckAnimatorDistance();

 private:
  std::vector<Handle<eng::Component>> _animatorList;
  float timer = 0;
};

// Marks that the objects of maps may carry.
// clang-format off
struct Grass : eng::Component { CLASS(Grass, eng::Component); };
struct DynamicGrass : Grass { CLASS(DynamicGrass, Grass); };
struct DynamicGrassSimilar : Grass { CLASS(DynamicGrassSimilar, Grass); };
// clang-format on
