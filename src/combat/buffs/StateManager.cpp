#include "combat/buffs/StateManager.h"

#include "kernel/notYet.h"

DESCRIBE(StateManager)

bool StateManager::InState(int32_t) const {
  NOT_YET();
  return false;
}

bool StateManager::CanDO(int32_t) const {
  NOT_YET();
  return true;
}

void StateManager::OnStateChange() { NOT_YET(); }
