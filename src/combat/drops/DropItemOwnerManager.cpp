#include "combat/drops/DropItemOwnerManager.h"

#include "kernel/notYet.h"

DESCRIBE(DropItemOwnerManager)

void DropItemOwnerManager::OnDestroyActor() { NOT_YET(); }
