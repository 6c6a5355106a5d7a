/*
 * Answers what other code asks of a scene: about the map before it, its parts, its far fog and the
 * developers' switches. Calls to the parts are handed on to managers that the scene holds. The fog
 * calls share one handle that InitFog fills, and the switches share the list that InitScene fills.
 */
#include "combat/drops/DropItemGroupManager.h"
#include "combat/drops/DropItemSceneManager.h"
#include "core/log/LoggerHelper.h"
#include "engine/Node.h"
#include "engine/world/Material.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "render/light/FarFogPlane.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "world/player/ReliveManager.h"
#include "world/scenes/loading/SceneLoader.h"
#include "world/scenes/Scene.h"
#include "world/scenes/SceneBossOwnerManager.h"
#include "world/space/SpaceActionManager.h"
#include "world/space/SpaceData.h"

// ---- The map before

bool Scene::IsWildToOther(int32_t mapId) const {
  SCRIPTED(IsWildToOther, mapId);
  return SceneLoader::leavesTheWild(_lastMapId, mapId);
}
bool Scene::InTheSameMapName(const std::string& newMapName) const {
  SCRIPTED(InTheSameMapName, newMapName);
  // With no earlier space no name matches, so the answer is false.
  return _lastSpaceData && _lastSpaceData->globalParams->mapname == newMapName;
}
bool Scene::IsLastMapGhostdomForbidField() const {
  SCRIPTED(IsLastMapGhostdomForbidField);
  // An id of 0 means that no map was left yet, so the table isn't asked for it.
  return _lastMapId != 0 && GameData::map_helper::GetMapType(_lastMapId) == GameData::ChapterType::GhostdomForbidField;
}

// ---- The parts

void Scene::CreateActions(const std::string& actionIdList, Vec3 postion, uint32_t entityId, bool fromServer) {
  SCRIPTED(CreateActions, actionIdList, postion, entityId, fromServer);
  const Ref<Scene> alive = this;  // an action may leave the scene
  // The manager is read anew for each id, and the local reference keeps it alive during its call.
  // With "12,15", if action 12 makes the scene drop its manager, 15 is not created.
  for (const std::string& id : splitNonEmpty(actionIdList, ","))
    if (const Ref<SpaceActionManager> actions = _actionManager)
      actions->CreateAction(parse<int32_t>(id), postion, entityId, fromServer);
}
// Null has two causes: without a space it comes silently, while an id that the space doesn't
// contain is also logged as an error.
Ref<EntityData> Scene::GetActionData(int32_t actionId) const {
  SCRIPTED(GetActionData, actionId);
  if (!_spaceData) return nullptr;
  const Ref<EntityData> record = _spaceData->entities->entityDic->entries.get(actionId);
  if (!record)
    LoggerHelper::Error(
        fmt("获取行为失败，space名为{0}不包含id为{1}的行为。", _spaceData->globalParams->spacename.view(), actionId));
  return record;
}
void Scene::TerminateActions(int32_t actionId) {
  SCRIPTED(TerminateActions, actionId);
  if (_actionManager) _actionManager->TerminateActions(actionId);
}
void Scene::TerminateAllActions() {
  SCRIPTED(TerminateAllActions);
  if (_actionManager) _actionManager->TerminateAllActions();
}
void Scene::AddInspectingCache(int32_t type, int32_t actionId) {
  SCRIPTED(AddInspectingCache, type, actionId);
  if (_actionManager) _actionManager->AddInspectingCache(type, actionId);
}

void Scene::CheckDropItem() {
  SCRIPTED(CheckDropItem);
  if (_dropItemSceneManager) _dropItemSceneManager->CheckDropItemIgnoreMoving();
}
Ref<DropItemOwnerData> Scene::GetDropItemGroupData(uint32_t id) const {
  SCRIPTED(GetDropItemGroupData, id);
  if (!_dropItemGroupManager) return nullptr;
  return _dropItemGroupManager->GetDropItemGroupData(id);
}
bool Scene::RemoveDropItemOwnerData(uint32_t id) {
  SCRIPTED(RemoveDropItemOwnerData, id);
  // False also when there is no manager to ask.
  return _dropItemGroupManager && _dropItemGroupManager->RemoveDropItemOwnerData(id);
}

void Scene::OnShowRelivePanel(uint16_t cd, int32_t reliveRemainNum, const std::string& killer, int32_t cost,
                              uint16_t extraCd) {
  SCRIPTED(OnShowRelivePanel, cd, reliveRemainNum, killer, cost, extraCd);
  // With no revival left (0 or less) the call is dropped and the manager hears nothing.
  if (_reliveManager && reliveRemainNum >= 1)
    _reliveManager->OnShowRelivePanel(cd, reliveRemainNum, killer, cost, extraCd);
}
void Scene::SetRelive(int32_t reviveType, int32_t reliveCount, bool send) {
  SCRIPTED(SetRelive, reviveType, reliveCount, send);
  if (_reliveManager) _reliveManager->OnRelive(reviveType, reliveCount, send);
}
void Scene::SetReliveType(int32_t reliveType) {
  SCRIPTED(SetReliveType, reliveType);
  if (_reliveManager) _reliveManager->SetReliveType(reliveType);
}
// Without a manager this is 0, the same answer as for a player who has not been revived.
int32_t Scene::relivedCount() const { return _reliveManager ? _reliveManager->GetRelivedNum() : 0; }

void Scene::CheckToShowBossOwner() {
  SCRIPTED(CheckToShowBossOwner);
  if (_sceneBossOwnermanager) _sceneBossOwnermanager->CheckToShowBossOwner();
}
void Scene::RemoveFromShowBossOwnerList(uint32_t id) {
  SCRIPTED(RemoveFromShowBossOwnerList, id);
  if (_sceneBossOwnermanager) _sceneBossOwnermanager->RemoveFromShowList(id);
}

// ---- The far fog

Handle<FarFogPlane> Scene::farFogPlane() const {
  GETTER(farFogPlane);
  return _farFogPlane;
}

// Where the map has no far fog, the handle stays as it was. It must be set before ResetFog, which
// does nothing on an empty one.
void Scene::InitFog() {
  SCRIPTED(InitFog);
  const eng::Node* node = SceneLoader::findFarFog(_spaceData);
  if (!node) return;
  _farFogPlane = node->get<FarFogPlane>();
  ResetFog();
}
void Scene::ResetFog() {
  SCRIPTED(ResetFog);
  if (_farFogPlane) _farFogPlane->ResetFog();
}
// Changes only the flag and writes no shader value; SetNewFogParam reads the flag the next time it
// is called.
void Scene::SetFogEnable(bool is_open) {
  SCRIPTED(SetFogEnable, is_open);
  if (_farFogPlane) _farFogPlane->fogEnable = is_open;
}
void Scene::SetNewFogParam(Color newFogColor1, Color newFogColor2, float newFogStart, float newFogEnd,
                           float newFogIntensity) {
  SCRIPTED(SetNewFogParam, newFogColor1, newFogColor2, newFogStart, newFogEnd, newFogIntensity);
  if (!_farFogPlane) return;
  // The range is intensity per unit of depth: start 20, end 120 and intensity 0.5 give 0.5 / 100 =
  // 0.005.
  const float depth = newFogEnd - newFogStart;
  eng::ShaderValues& values = eng::globalShaderValues();
  values.set("g_fogColor1", newFogColor1);
  values.set("g_fogColor2", newFogColor2);
  values.set("g_fogStart", newFogStart);
  // Zero when the fog is off, or when start equals end, which would otherwise divide by zero. The
  // colours and the start are written in either case.
  values.set("g_fogRange", _farFogPlane->fogEnable && depth != 0 ? newFogIntensity / depth : 0.f);
}

// ---- For developers

// They are kept because a hidden node can't be found.
void Scene::InitScene() {
  SCRIPTED(InitScene);
  // Cleared first, so that a second call doesn't list the nodes twice. A node hidden at that
  // moment loses its entry's handle and can't be shown again from here, so call this while all are
  // visible.
  switchable_.clear();
  for (const char* name :
       {"1029_1", "1029_2", "1029_3", "1029_1/mesh", "1029_2/Mesh", "1029_3/mesh", "1029_1/Fx", "1029_2/Fx",
        "1029_3/Fx", "Terrain_1", "Terrain_2", "Terrain_3", "g1", "g2", "g3", "Water", "RoomGrass", "Grass"})
    switchable_.emplace_back(name, eng::find(name));
}
// Case is ignored because the list mixes "1029_1/mesh" with "1029_2/Mesh", and CloseMesh asks for
// "mesh" in each part. The loop runs over a copy, so InitScene may refill the list meanwhile.
// Entries with an empty handle are skipped.
void Scene::show(const std::string& name, bool on) {
  for (const auto& [path, node] : std::vector(switchable_))
    if (node && equalNoCase(path, name)) node->active(on);
}
// Puts the part's number into the name: "g{0}" with part 2 switches only "g2", while part 0 or 7
// switches "g1", "g2" and "g3".
void Scene::showParts(const char* format, int32_t part, int32_t type) {
  for (int32_t number = 1; number <= 3; number++)
    if (part == number || part < 1 || part > 3) show(fmt(format, number), type == 1);
}

void Scene::CloseWater(int32_t type) {
  SCRIPTED(CloseWater, type);
  show("Water", type == 1);
}
void Scene::CloseGrass(int32_t part, int32_t type) {
  SCRIPTED(CloseGrass, part, type);
  showParts("g{0}", part, type);
}
void Scene::CloseTerrain(int32_t part, int32_t type) {
  SCRIPTED(CloseTerrain, part, type);
  showParts("Terrain_{0}", part, type);
}
void Scene::CloseScene(int32_t part, int32_t type) {
  SCRIPTED(CloseScene, part, type);
  showParts("1029_{0}", part, type);
}
void Scene::CloseMesh(int32_t part, int32_t type) {
  SCRIPTED(CloseMesh, part, type);
  showParts("1029_{0}/mesh", part, type);
  showParts("1029_{0}/Fx", part, type);
}
// Here any value but 0 shows, unlike the other switches: CloseRoom(2) shows the grass,
// CloseWater(2) hides the water.
void Scene::CloseRoom(int32_t close) {
  SCRIPTED(CloseRoom, close);
  show("Grass", close != 0);
  show("RoomGrass", close != 0);
}
