/*
 * Registers the two trap types and holds the bodies of the manager's membership queries and its
 * enter and exit calls.
 */
#include "combat/bullets/EntityTrapItem.h"

#include "kernel/notYet.h"

DESCRIBE(TrapManager, EntityTrapItem)

bool TrapManager::CheckIsInTrap(Vec3) const {
  NOT_YET();
  return false;
}

Ref<List<uint32_t>> TrapManager::GetInTrapList() const {
  NOT_YET();
  return make<List<uint32_t>>();
}

void TrapManager::EnterTrap(uint32_t) { NOT_YET(); }

void TrapManager::ExitTrap(uint32_t) { NOT_YET(); }
