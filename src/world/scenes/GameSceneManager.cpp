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
