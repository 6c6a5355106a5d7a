#include "world/scenes/GameSceneManager.h"

#include "core/Singleton.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "render/PathUtils.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "world/space/SpaceData.h"

DESCRIBE(GameSceneManager)
OPEN_STATIC(GameSceneManager, GetInstance, &GameSceneManager::GetInstance);

GameSceneManager* GameSceneManager::GetInstance() { return Singleton<GameSceneManager>::Instance(); }

std::vector<Handle<eng::Node>> GameSceneManager::sceneGameObjects() const {
  NOT_YET();
  return {};
}

bool GameSceneManager::CheckCurrPointIsCanMove(float, float, bool) const {
  NOT_YET();
  return true;
}

void GameSceneManager::GetPath(const Ref<List<float>>&, float, float, float, float, bool) const { NOT_YET(); }

Ref<List<float>> GameSceneManager::GetPathByNavMesh(Vec3, Vec3) const {
  NOT_YET();
  return make<List<float>>();
}

void GameSceneManager::curMapID(int32_t mapId) { preMapID = std::exchange(curMapID_, mapId); }

int32_t GameSceneManager::curInstanceID() const {
  GETTER(curInstanceID);
  return GameData::map_helper::GetInstanceIDByMapID(curMapID());
}

int32_t GameSceneManager::chapterType() const {
  GETTER(chapterType);
  return GameData::instance_helper::GetChapterType(curInstanceID());
}

bool GameSceneManager::IsInAncientForbidField() const {
  SCRIPTED(IsInAncientForbidField);
  return chapterType() == GameData::ChapterType::AncientForbidField;
}

bool GameSceneManager::IsInUltraMan() const {
  SCRIPTED(IsInUltraMan);
  return curInstanceID() != 0 && chapterType() == GameData::ChapterType::UltraMan;
}

bool GameSceneManager::inCombatScene() const {
  GETTER(inCombatScene);
  return true;
}

Vec3 GameSceneManager::CorrectYPosition(Vec3 source) const {
  SCRIPTED(CorrectYPosition, source);
  return PathUtils::ToGround(source);
}

bool GameSceneManager::IsInField() const {
  NOT_YET();
  return false;
}
bool GameSceneManager::IsInClientMap() const {
  NOT_YET();
  return false;
}
bool GameSceneManager::IsUseClientSkill() const {
  NOT_YET();
  return false;
}
bool GameSceneManager::IsUseClientAttr(EntityCreature*) const {
  NOT_YET();
  return false;
}
int32_t GameSceneManager::curMapType() const {
  NOT_YET();
  return 0;
}
Ref<EntityCampData> GameSceneManager::GetCampInfo(int32_t) const {
  NOT_YET();
  return nullptr;
}
void GameSceneManager::RemoveFromShowBossOwnerList(uint32_t) { NOT_YET(); }
void GameSceneManager::CheckToShowBossOwner() { NOT_YET(); }

void GameSceneManager::EnterSceneByID(int32_t mapId, bool changeLine, Vec3 enterPos,
                                      const Callback<void()>& loadCallback) {
  SCRIPTED(EnterSceneByID, mapId, changeLine, enterPos, loadCallback);
  NOT_YET();
  preMapID = curMapID();
  curMapID(mapId);
  loadCallback();
}

Vec3 GameSceneManager::GetCurEnterPoint() const {
  SCRIPTED(GetCurEnterPoint);
  NOT_YET();
  return {};
}

bool GameSceneManager::IsInCity() const {
  SCRIPTED(IsInCity);
  NOT_YET();
  return false;
}

bool GameSceneManager::IsRelieveByClient() const {
  SCRIPTED(IsRelieveByClient);
  return IsUseClientSkill();
}

Vec3 GameSceneManager::CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const {
  SCRIPTED(CheckPointAroundCanMove, posx, posz, bFly, largeRangeSearch);
  NOT_YET();
  return {};
}

void GameSceneManager::CreateActions(const std::string& actionId, Vec3 postion, uint32_t entityId, bool fromServer) {
  SCRIPTED(CreateActions, actionId, postion, entityId, fromServer);
  NOT_YET();
}

void GameSceneManager::SetRelive(int32_t reviveType, int32_t reliveCount, bool send) {
  SCRIPTED(SetRelive, reviveType, reliveCount, send);
  NOT_YET();
}

void GameSceneManager::Relive(uint16_t cd, int32_t reliveRemainNum, const std::string& killer, int32_t cost,
                              uint16_t extraCd) {
  SCRIPTED(Relive, cd, reliveRemainNum, killer, cost, extraCd);
  NOT_YET();
}

Ref<Scene> GameSceneManager::scene() const {
  GETTER(scene);
  NOT_YET();
  return nullptr;
}
