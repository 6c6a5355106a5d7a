#include "combat/drops/EntityDropItem.h"

#include "kernel/notYet.h"

DESCRIBE(EntityDropItemBase, EntityDropItem)

bool EntityDropItem::CanBePicked(uint32_t, bool) {
  NOT_YET();
  return false;
}

bool EntityDropItem::IsPickingByCurrentPicker(uint32_t) const {
  NOT_YET();
  return false;
}

void EntityDropItem::AddLockEffect() { NOT_YET(); }

void EntityDropItem::DeleteLockEffect() { NOT_YET(); }
