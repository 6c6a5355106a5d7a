/*
 * Indexes the camps of the loaded space by camp_id_i: OnEnter fills the map from the scene's space
 * data, lookups read it, and OnExit empties it.
 */
#include "world/scenes/CampManager.h"

#include "kernel/Method.h"
#include "world/scenes/Scene.h"
#include "world/space/actionRecords.h"
#include "world/space/SpaceData.h"

DESCRIBE(CampManager)

void CampManager::OnEnter() {
  SCRIPTED(OnEnter);
  InitCampData();
}
void CampManager::OnExit() {
  SCRIPTED(OnExit);
  _campData.clear();
}
void CampManager::InitCampData() {
  SCRIPTED(InitCampData);
  _campData.clear();
  // The scene's space data is used unchecked, so it has to be loaded first.
  for (const auto& camp : _scene->GetSpaceData()->entities->all<EntityCampData>()) SetCampInfo(camp->camp_id_i, camp);
}
void CampManager::SetCampInfo(int32_t key, const Ref<EntityCampData>& campData) {
  SCRIPTED(SetCampInfo, key, campData);
  _campData.set(key, campData);
}
Ref<EntityCampData> CampManager::GetCampInfo(int32_t key) const {
  SCRIPTED(GetCampInfo, key);
  return _campData.get(key);
}
