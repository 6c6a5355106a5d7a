#pragma once
#include "net/Entity.h"

// An item that lies on the ground.
class EntityDropItem : public Entity {
  CLASS(EntityDropItem, Entity);
};
