/*
 * Swaps the player's map and answers questions about the present one. It owns one Scene at a time:
 * entering records the map and position, exits the old scene, stores the new one and only then
 * calls its Enter, because the scene asks this singleton about itself while entering. Queries go
 * on to that scene or to its path, camp and auto-move managers, with a neutral answer when these
 * are missing. Whether the client computes skills, attributes and revival is a single flag kept
 * here, which the scene sets on entering.
 */
#include "world/scenes/GameSceneManager.h"

#include "actor/ACTActor.h"
#include "combat/movement/PathManager.h"
#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "core/random/TessikMathUtils.h"
#include "core/Singleton.h"
#include "engine/system/Console.h"
#include "events/EventDispatcher.h"
#include "events/SpaceActionEvents.h"
#include "features/dungeon/CopyData.h"
#include "net/TessikWorld.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "world/drama/DramaManager.h"
#include "world/entities/EntityRobot.h"
#include "world/ground/PathUtils.h"
#include "world/player/AutoMovePointManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/CampManager.h"
#include "world/scenes/loading/SceneLoadManager.h"
#include "world/scenes/sceneKinds.h"
#include "world/space/actionRecords.h"
#include "world/space/SpaceData.h"

DESCRIBE(GameSceneManager)

GameSceneManager* GameSceneManager::GetInstance() { return Singleton<GameSceneManager>::Instance(); }

// ---- Changing the map

void GameSceneManager::EnterSceneByID(int32_t mapId, bool changeLine, Vec3 enterPos,
                                      const Callback<void()>& loadCallback) {
  // The old scene is left with curMapID already on the new map: going from map 5 to 8 sets
  // preMapID to 5 and curMapID to 8 before Exit runs. Code called by Exit must therefore use the
  // scene's own map id for the map being left.
  SCRIPTED(EnterSceneByID, mapId, changeLine, enterPos, loadCallback);
  // A map without a table entry is not asked for its kind and gets a server scene.
  const bool isClientMap = GameData::map::table[mapId] && GameData::map_helper::IsClientCtrl(mapId);
  curMapID(mapId);
  _enterPosition = enterPos;
  ExitScene();
  _scene = scene_helper::CreateScene(isClientMap ? SceneType::CLIENT_SCENE : SceneType::SERVER_SCENE);
  if (const auto dungeons = ofPlayer<CopyData>()) dungeons->is_set_fudai_max_num_already = false;
  // The scene has to be in _scene before Enter, since Scene::Enter reaches it again through this
  // singleton, for example in IsInClientMap.
  _scene->Enter(mapId, enterPos, loadCallback);
}

// Replaces the scene without changing the map: the recorded id and position are used again. The
// new scene is made before the old one is left, so an unknown type only logs an error and the
// present scene stays.
void GameSceneManager::EnterScene(int32_t type, const Callback<void()>& loadCallback) {
  SCRIPTED(EnterScene, type, loadCallback);
  const Ref<Scene> next = scene_helper::CreateScene(type);
  if (!next) return LoggerHelper::Error(fmt("EnterScene: there is no scene of type {0}", type));
  ExitScene();
  _scene = next;
  next->Enter(curMapID(), _enterPosition, loadCallback);
}

void GameSceneManager::ExitScene() {
  SCRIPTED(ExitScene);
  // The local Ref keeps the scene alive until its Exit returns. _scene still points to it
  // meanwhile, so the steps of Exit can go on asking this manager.
  if (const Ref<Scene> left = _scene) left->Exit();
  _scene = nullptr;
}

void GameSceneManager::SyncEnterPos() {
  SCRIPTED(SyncEnterPos);
  const Ref<PlayerAvatar> player = cast<PlayerAvatar>(TessikWorld::Player());
  if (player && player->actor()) player->actor()->position(_enterPosition);
}

// ---- The present one

void GameSceneManager::curMapID(int32_t mapId) { preMapID = std::exchange(curMapID_, mapId); }
int32_t GameSceneManager::curInstanceID() const {
  GETTER(curInstanceID);
  return curMapID() == 0 ? 0 : GameData::map_helper::GetInstanceIDByMapID(curMapID());
}
int32_t GameSceneManager::chapterType() const {
  GETTER(chapterType);
  return GameData::instance_helper::GetChapterType(curInstanceID());
}
int32_t GameSceneManager::curMapType() const {
  GETTER(curMapType);
  return GameData::map_helper::GetMapType(curMapID());
}
Ref<Scene> GameSceneManager::scene() const {
  GETTER(scene);
  return _scene;
}
Ref<SpaceData> GameSceneManager::curSpaceData() const {
  GETTER(curSpaceData);
  return _scene ? _scene->GetSpaceData() : nullptr;
}
bool GameSceneManager::inLoading() const {
  GETTER(inLoading);
  return _scene && _scene->IsInLoading();
}
std::vector<Handle<eng::Node>> GameSceneManager::sceneGameObjects() const {
  GETTER(sceneGameObjects);
  return SceneLoadManager::Instance()->sceneGameObjects();
}
Vec3 GameSceneManager::GetCurEnterPoint() const {
  SCRIPTED(GetCurEnterPoint);
  return _scene ? _scene->GetEnterPoint() : Vec3();
}
void GameSceneManager::SetFogEnable(bool is_open) {
  SCRIPTED(SetFogEnable, is_open);
  if (_scene) _scene->SetFogEnable(is_open);
}
bool GameSceneManager::IsInCity() const {
  SCRIPTED(IsInCity);
  return true;
}
bool GameSceneManager::inCombatScene() const {
  GETTER(inCombatScene);
  return true;
}

// ---- Who computes

bool GameSceneManager::IsInClientMap() const {
  SCRIPTED(IsInClientMap);
  return _scene && _scene->IsClientScene();
}
bool GameSceneManager::IsUseClientSkill() const {
  SCRIPTED(IsUseClientSkill);
  return _isUseClientSkill;
}
// The flag outlives the scene, which lets the next scene compare it with its own choice and
// restore the server's attributes when it goes from true to false.
void GameSceneManager::SetIsUseClientSkill(bool value) {
  SCRIPTED(SetIsUseClientSkill, value);
  _isUseClientSkill = value;
}
bool GameSceneManager::IsUseClientAttr(EntityCreature* creature) const {
  SCRIPTED(IsUseClientAttr, creature);
  // With the flag on, other players' avatars are the only creatures left out, and a robot counts
  // even if it is such an avatar. The creature is dereferenced only when the flag is on.
  return IsUseClientSkill() && (!creature->IsOtherAvatar() || cast<EntityRobot>(creature));
}
bool GameSceneManager::IsRelieveByClient() const {
  SCRIPTED(IsRelieveByClient);
  return IsUseClientSkill();
}

// ---- Where one can walk

Ref<PathManager> GameSceneManager::paths() const { return _scene ? _scene->pathManager : nullptr; }

void GameSceneManager::GetPath(const Ref<List<float>>& pathList, float x1, float z1, float x2, float z2,
                               bool bFly) const {
  SCRIPTED(GetPath, pathList, x1, z1, x2, z2, bFly);
  // Emptied first, so that a caller who reuses its list gets no old path when there is no grid.
  // The list itself must exist.
  pathList->items.clear();
  if (paths()) paths()->GetPath(pathList, x1, z1, x2, z2, bFly);
}
Ref<List<float>> GameSceneManager::GetPathByNavMesh(Vec3 start, Vec3 end) const {
  SCRIPTED(GetPathByNavMesh, start, end);
  return paths() ? paths()->GetPathByNavMesh(start, end) : make<List<float>>();
}
bool GameSceneManager::CheckCurrPointIsCanMove(float posx, float posz, bool bFly) const {
  SCRIPTED(CheckCurrPointIsCanMove, posx, posz, bFly);
  // Without a grid each point counts as walkable, so callers keep the point they have instead of
  // taking the zero vector of CheckPointAroundCanMove.
  return !paths() || paths()->CheckCurrPointIsCanMove(posx, posz, bFly);
}
Vec3 GameSceneManager::CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const {
  SCRIPTED(CheckPointAroundCanMove, posx, posz, bFly, largeRangeSearch);
  return paths() ? paths()->CheckPointAroundCanMove(posx, posz, bFly, largeRangeSearch) : Vec3();
}
Ref<List<Vec3>> GameSceneManager::GetAllCanMovePointByCircleRange(float posx, float posy, float posz,
                                                                  float radius) const {
  SCRIPTED(GetAllCanMovePointByCircleRange, posx, posy, posz, radius);
  return paths() ? paths()->GetAllCanMovePointByCircleRange(posx, posy, posz, radius) : make<List<Vec3>>();
}
Ref<AnyList> GameSceneManager::GetBlockMapData() const {
  SCRIPTED(GetBlockMapData);
  if (!paths()) return nullptr;
  return paths()->GetBlockMapData();
}
Vec3 GameSceneManager::CorrectYPosition(Vec3 source) const {
  SCRIPTED(CorrectYPosition, source);
  return PathUtils::ToGround(source);
}

Vec3 GameSceneManager::GetRandomPoint() const {
  SCRIPTED(GetRandomPoint);
  return GetRandomPointByPoint({100, 100});
}
Vec3 GameSceneManager::GetRandomPointByPoint(Vec2 randomPoint) const {
  // Shifts the point by up to 3 on x and z: {100, 100} gives an x and a z between 97 and 103. A
  // blocked result is replaced by a walkable point nearby. The height is set last, because that
  // replacement overwrites the whole vector; it comes from the player, who must exist.
  SCRIPTED(GetRandomPointByPoint, randomPoint);
  Vec3 point(randomPoint.x, 0, randomPoint.y);
  point.x += TessikMathUtils::RandomFloat(-3, 3);
  point.z += TessikMathUtils::RandomFloat(-3, 3);
  if (!CheckCurrPointIsCanMove(point.x, point.z, false))
    point = CheckPointAroundCanMove(point.x, point.z, false, false);
  point.y = PlayerAvatar::Player()->position().y;
  return point;
}
Vec2 GameSceneManager::GetCanMovePoint(Vec2 point) const {
  SCRIPTED(GetCanMovePoint, point);
  // A walkable point comes back unchanged; otherwise the wide search is used. The y of a Vec2 is
  // the world's z, hence near.z in the answer.
  if (CheckCurrPointIsCanMove(point.x, point.y, false)) return point;
  const Vec3 near = CheckPointAroundCanMove(point.x, point.y, false, true);
  return {near.x, near.z};
}

void GameSceneManager::SetCurrAutoMovePoint(const std::string& point) {
  SCRIPTED(SetCurrAutoMovePoint, point);
  if (_scene && _scene->autoMovePointManager) _scene->autoMovePointManager->SetCurrAutoMovePoint(point);
}
Vec3 GameSceneManager::GetAutoMovePoint(bool& getSuccess) const {
  SCRIPTED(GetAutoMovePoint, getSuccess);
  getSuccess = _scene && _scene->autoMovePointManager;
  return getSuccess ? _scene->autoMovePointManager->GetAutoMovePoint() : Vec3();
}

// ---- Actions and camps

Ref<EntityData> GameSceneManager::CurrActionEntityData(int32_t id) const {
  SCRIPTED(CurrActionEntityData, id);
  return _scene ? _scene->GetActionData(id) : nullptr;
}
void GameSceneManager::CreateActions(const std::string& actionId, Vec3 postion, uint32_t entityId, bool fromServer) {
  SCRIPTED(CreateActions, actionId, postion, entityId, fromServer);
  if (!_scene) return eng::error("CreateActions 的时候场景为空");
  _scene->CreateActions(actionId, postion, entityId, fromServer);
}
void GameSceneManager::AddInspectingCache(int32_t type, int32_t actionId) {
  SCRIPTED(AddInspectingCache, type, actionId);
  if (_scene) _scene->AddInspectingCache(type, actionId);
}
void GameSceneManager::NoticeMissionEnd() {
  SCRIPTED(NoticeMissionEnd);
  // Dramas stop before the event goes out, and the scene hears last. _scene is tested after the
  // event, as a listener may have left the scene by then.
  DramaManager::GetInstance()->StopAll();
  EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_MissionEnd);
  if (_scene) _scene->OnMissionEnd();
}

Ref<EntityCampData> GameSceneManager::GetCampInfo(int32_t key) const {
  SCRIPTED(GetCampInfo, key);
  // campManager is made only after loading, so this answers none while the map still loads.
  // GetPvpType and GetPveType go through firstCamp, which does not need it.
  return _scene && _scene->campManager ? _scene->campManager->GetCampInfo(key) : nullptr;
}
// Out of the space's file, so it answers while the map still loads.
Ref<EntityCampData> GameSceneManager::firstCamp(int32_t camp_id) const {
  if (const Ref<SpaceData> space = curSpaceData())
    for (const auto& camp : space->entities->all<EntityCampData>())
      if (camp->camp_id_i == camp_id) return camp;
  return nullptr;
}
uint8_t GameSceneManager::GetPvpType(int32_t camp_id) const {
  SCRIPTED(GetPvpType, camp_id);
  const Ref<EntityCampData> camp = firstCamp(camp_id);
  return camp ? low8(camp->camp_pvp_type_i) : 0;
}
uint8_t GameSceneManager::GetPveType(int32_t camp_id) const {
  SCRIPTED(GetPveType, camp_id);
  const Ref<EntityCampData> camp = firstCamp(camp_id);
  return camp ? low8(camp->camp_pve_type_i) : 0;
}

// ---- Death and loot

void GameSceneManager::Relive(uint16_t cd, int32_t reliveRemainNum, const std::string& killer, int32_t cost,
                              uint16_t extraCd) {
  SCRIPTED(Relive, cd, reliveRemainNum, killer, cost, extraCd);
  if (_scene) _scene->OnShowRelivePanel(cd, reliveRemainNum, killer, cost, extraCd);
}
// Type 2 gives up the locked target first, whoever handles the revival. When the client computes,
// the scene handles it; otherwise a request goes to the server, but only if the instance allows a
// fast revival, and reliveCount is not sent. In the remaining case nothing more happens.
void GameSceneManager::DoRelive(int32_t reviveType, int32_t reliveCount) {
  SCRIPTED(DoRelive, reviveType, reliveCount);
  constexpr int32_t kElsewhere = 2;
  LoggerHelper::Info("DoRelive");
  if (reviveType == kElsewhere) PlayerAvatar::Player()->lock_target_id(0);
  if (IsRelieveByClient())
    SetRelive(reviveType, reliveCount, true);
  else if (GameData::instance_helper::GetCanFastRevive(curInstanceID()))
    PlayerAvatar::Player()->ActionRpcCall("mission_action_req", int32_t(action_config::ACTION_REVIVE), reviveType);
}
void GameSceneManager::SetRelive(int32_t reviveType, int32_t reliveCount, bool send) {
  SCRIPTED(SetRelive, reviveType, reliveCount, send);
  if (_scene) _scene->SetRelive(reviveType, reliveCount, send);
}
int32_t GameSceneManager::GetReliveNum() const {
  SCRIPTED(GetReliveNum);
  return _scene ? _scene->relivedCount() : 0;
}
void GameSceneManager::CheckDropItem() {
  SCRIPTED(CheckDropItem);
  if (_scene) _scene->CheckDropItem();
}
void GameSceneManager::CheckToShowBossOwner() {
  SCRIPTED(CheckToShowBossOwner);
  if (_scene) _scene->CheckToShowBossOwner();
}
void GameSceneManager::RemoveFromShowBossOwnerList(uint32_t id) {
  SCRIPTED(RemoveFromShowBossOwnerList, id);
  if (_scene) _scene->RemoveFromShowBossOwnerList(id);
}
