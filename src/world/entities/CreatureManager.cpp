/*
 * Holds the owner from Reuse to Release, and none outside that span.
 */
#include "world/entities/CreatureManager.h"

#include "world/entities/EntityCreature.h"

DESCRIBE(CreatureManager)

void CreatureManager::Reuse(EntityCreature* owner) { _owner = owner; }
void CreatureManager::Release() { _owner = nullptr; }
