#pragma once
#include "world/entities/CreatureManager.h"

// The states that this client has given a creature.
class StateManagerClient : public CreatureManager {
  CLASS(StateManagerClient, CreatureManager);
};
