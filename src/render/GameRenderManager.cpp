#include "render/GameRenderManager.h"

#include "core/Singleton.h"

DESCRIBE(GameRenderManager)

GameRenderManager* GameRenderManager::GetInstance() { return Singleton<GameRenderManager>::Instance(); }
