#include "combat/targeting/TargetFilter.h"

#include "kernel/notYet.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(TargetFilter)

bool TargetFilter::IsEnemy(const Ref<EntityCreature>&, const Ref<EntityCreature>&) {
  NOT_YET();
  return true;
}

bool TargetFilter::IsFriend(const Ref<EntityCreature>&, const Ref<EntityCreature>&) {
  NOT_YET();
  return false;
}

bool TargetFilter::CanNotAttackWorldBoss(const Ref<EntityCreature>&, uint32_t) {
  NOT_YET();
  return false;
}
