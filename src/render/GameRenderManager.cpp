#include "render/GameRenderManager.h"

#include "core/Singleton.h"
#include "kernel/notYet.h"

DESCRIBE(GameRenderManager)

GameRenderManager* GameRenderManager::GetInstance() { return Singleton<GameRenderManager>::Instance(); }

bool GameRenderManager::playerRideVisible() const {
  NOT_YET();
  return true;
}
void GameRenderManager::OnAvatarEnterWorld(EntityAvatar*) { NOT_YET(); }
void GameRenderManager::OnAvatarLeaveWorld(EntityAvatar*) { NOT_YET(); }
void GameRenderManager::OnMonsterEnterWorld(EntityMonsterBase*) { NOT_YET(); }
void GameRenderManager::ReShowAvatar() { NOT_YET(); }
void GameRenderManager::SetPlayerAvatarPetVisible(bool) { NOT_YET(); }
