#include "login/GameStateManager.h"

#include "kernel/notYet.h"

DESCRIBE(GameStateManager)
void GameStateManager::SetState(const std::string&) { NOT_YET(); }
