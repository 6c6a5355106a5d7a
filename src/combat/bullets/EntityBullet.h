#pragma once
#include "net/Entity.h"

// A bullet that the server knows.
class EntityBullet : public Entity {
  CLASS(EntityBullet, Entity);
  FIELD(0, uint16_t, force_shield);  // the effect of its shield; 0 for none
  FIELD(0, bool, beAbsorbed);        // it plays its effects when it is removed
  FIELD(0, uint32_t, bullet_cfg_id);
  FIELD(0, uint64_t, create_tick);
  FIELD(0, uint32_t, caster_id);
  FIELD(0, uint32_t, spell_id);
  FIELD(0, uint32_t, action_id);
  FIELD(0, int32_t, org_x);
  FIELD(0, int32_t, org_y);
  FIELD(0, uint8_t, org_face);
};
