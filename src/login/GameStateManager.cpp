#include "login/GameStateManager.h"

#include "kernel/notYet.h"

DESCRIBE(GameStateManager)
void GameStateManager::SetState(const std::string& name) { NOT_YET(); }
