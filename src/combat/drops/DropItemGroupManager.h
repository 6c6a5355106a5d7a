#pragma once
#include "world/scenes/SceneManager.h"

// Who owns the drops of the scene.
class DropItemGroupManager : public SceneManager {
  CLASS(DropItemGroupManager, SceneManager);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  Ref<Object> GetDropItemGroupData(uint32_t id) const;
  bool RemoveDropItemOwnerData(uint32_t id);
};
