/*
 * Each method here consists of NOT_YET(), after which Has() answers false for any id.
 */
#include "ui/hud/CreatureInfoManager.h"

#include "kernel/notYet.h"

DESCRIBE(CreatureInfoManager)

void CreatureInfoManager::RemoveCreatureInfo(uint32_t, bool) { NOT_YET(); }
bool CreatureInfoManager::Has(uint32_t) const {
  NOT_YET();
  return false;
}
void CreatureInfoManager::LeaveMap() { NOT_YET(); }
