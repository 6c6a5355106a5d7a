#include "combat/buffs/ActorChangedManager.h"

#include "actor/ACTActor.h"
#include "kernel/notYet.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(ActorChangedManager)

Handle<ACTActor> ActorChangedManager::controlActor() const {
  NOT_YET();
  return _owner->actor();
}

void ActorChangedManager::DestroyActor() { NOT_YET(); }
