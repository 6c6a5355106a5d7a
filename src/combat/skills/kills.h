#pragma once
#include <cstdint>

#include "kernel/Ref.h"

class EntityCreature;

// The killer of a fight is who struck last, or whose buff did. He may be gone by then, and is none.

// Tells the player's side of a death that the server decides, or that kill() goes on with.
void announceKill(const Ref<EntityCreature>& killer, EntityCreature& target);
// All that a death means which this client decides. It may take the target out of the world.
void kill(const Ref<EntityCreature>& killer, EntityCreature& target);
