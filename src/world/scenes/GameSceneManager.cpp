#include "world/scenes/GameSceneManager.h"

#include "core/Singleton.h"
#include "kernel/Method.h"
#include "render/PathUtils.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"

DESCRIBE(GameSceneManager)
OPEN_STATIC(GameSceneManager, GetInstance, &GameSceneManager::GetInstance);

GameSceneManager* GameSceneManager::GetInstance() { return Singleton<GameSceneManager>::Instance(); }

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

Vec3 GameSceneManager::CorrectYPosition(Vec3 source) const {
  SCRIPTED(CorrectYPosition, source);
  return PathUtils::ToGround(source);
}
