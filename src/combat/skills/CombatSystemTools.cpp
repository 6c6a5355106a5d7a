#include "combat/skills/CombatSystemTools.h"

#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(CombatSystemTools)

Ref<EntityCreature> CombatSystemTools::GetCreatureByID(uint32_t id) {
  SCRIPTED_STATIC(CombatSystemTools, GetCreatureByID, id);
  return cast<EntityCreature>(TessikWorld::GetEntity(id));
}
