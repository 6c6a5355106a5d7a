/*
 * Keeps the creature it belongs to and, on release, zeroes the area before the base class's own
 * release runs.
 */
#include "world/entities/LocationAreaManager.h"

#include "world/entities/EntityCreature.h"

DESCRIBE(LocationAreaManager)
OPEN_NEW(LocationAreaManager, EntityCreature*);

LocationAreaManager::LocationAreaManager(EntityCreature* ower) { _owner = ower; }

void LocationAreaManager::Release() {
  SCRIPTED(Release);
  AreaId = 0;
  CreatureManager::Release();
}
