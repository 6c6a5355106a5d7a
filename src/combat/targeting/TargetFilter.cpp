#include "combat/targeting/TargetFilter.h"

#include "kernel/notYet.h"

DESCRIBE(TargetFilter)

bool TargetFilter::IsEnemy(const Ref<EntityCreature>&, const Ref<EntityCreature>&) {
  NOT_YET();
  return false;
}
