#pragma once
#include "net/Entity.h"

// A bullet that the server knows.
class EntityBullet : public Entity {
  CLASS(EntityBullet, Entity);
  FIELD(0, uint16_t, force_shield);  // the effect of its shield; 0 for none
  FIELD(0, bool, beAbsorbed);        // it plays its effects when it is removed
};
