#pragma once
#include "world/entities/CreatureManager.h"

// Watches a creature's hit points.
class HPManager : public CreatureManager {
  CLASS(HPManager, CreatureManager);
};
