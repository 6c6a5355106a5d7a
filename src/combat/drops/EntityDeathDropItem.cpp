#include "combat/drops/EntityDeathDropItem.h"

#include "kernel/notYet.h"

DESCRIBE(EntityDeathDropItem)

void EntityDeathDropItem::PickConfirm() { NOT_YET(); }
