#pragma once
#include "world/entities/CreatureManager.h"

class ACTActor;

// The model that a buff puts in the place of a creature's own.
class ActorChangedManager : public CreatureManager {
  CLASS(ActorChangedManager, CreatureManager);
  Handle<ACTActor> controlActor() const;
  void DestroyActor();
};
