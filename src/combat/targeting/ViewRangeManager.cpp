#include "combat/targeting/ViewRangeManager.h"

#include "kernel/notYet.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(ViewRangeManager)

ViewRangeManager::ViewRangeManager(EntityCreature*) { NOT_YET(); }

void ViewRangeManager::Release() { NOT_YET(); }
