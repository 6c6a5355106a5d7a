#pragma once
#include "kernel/Type.h"

class EntityCreature;

// One concern of one creature: its skills, buffs, states, movement. The creature makes it at its first entry into the
// world, calls Reuse at every entry and Release whenever it leaves; a pooled creature keeps it.
class CreatureManager : public Object {
  CLASS(CreatureManager, Object);
  virtual void Reuse(EntityCreature* owner);
  virtual void Release();

  FIELD(0, Handle<EntityCreature>, _owner);  // none while released
};
