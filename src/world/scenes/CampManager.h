#pragma once
#include "kernel/OrderedMap.h"
#include "world/scenes/SceneManager.h"

struct EntityCampData;

// The camps of the space, by their id.
class CampManager : public SceneManager {
  CLASS(CampManager, SceneManager);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void InitCampData();
  void SetCampInfo(int32_t key, const Ref<EntityCampData>& campData);
  Ref<EntityCampData> GetCampInfo(int32_t key) const;  // none when unknown

 private:
  OrderedMap<int32_t, Ref<EntityCampData>> _campData;
};
