#include "combat/buffs/StateManager.h"

#include "kernel/notYet.h"

DESCRIBE(StateManager)

bool StateManager::CanDO(int32_t) const {
  NOT_YET();
  return true;
}
