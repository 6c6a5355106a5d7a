#pragma once
#include "world/entities/CreatureManager.h"

// The marks on a creature that owns loot.
class DropItemOwnerManager : public CreatureManager {
  CLASS(DropItemOwnerManager, CreatureManager);
  void OnDestroyActor();
};
