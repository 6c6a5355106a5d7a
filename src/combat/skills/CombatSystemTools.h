#pragma once
#include "kernel/Type.h"

class EntityCreature;

// Small questions of a fight.
class CombatSystemTools : public Object {
  CLASS(CombatSystemTools, Object);
  static Ref<EntityCreature> GetCreatureByID(uint32_t id);  // none when it is unknown or no creature
};
