#include "world/entities/EntityCreature.h"

#include "actor/ACTActor.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "kernel/notYet.h"
#include "script/LuaTable.h"

DESCRIBE(EntityCreature)

void EntityCreature::level(uint16_t value) {
  level_ = value;
  NOT_YET();  // the reactions to a new level
}
