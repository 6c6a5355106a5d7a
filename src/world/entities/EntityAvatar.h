#pragma once
#include "world/entities/EntityCreature.h"

// The character of a player.
class EntityAvatar : public EntityCreature {
  CLASS(EntityAvatar, EntityCreature);
  FIELD(0, int32_t, vocation);
  FIELD(0, uint32_t, cloth_dress_id);
  FIELD(0, uint32_t, weapon_dress_id);
  FIELD(0, uint32_t, wing_dress_id);
  FIELD(0, uint32_t, magic_weapon_dress_id);
  FIELD(0, uint32_t, great_weapon_dress_id);
  FIELD(0, uint32_t, soulcalibur_dress_id);
  FIELD(0, uint32_t, matrix_dress_id);
  FIELD(0, int64_t, money_gold);
  FIELD(0, std::string, name);
  FIELD(0, uint8_t, vip_right_level);
  FIELD(0, uint32_t, alliance_contribution);
  FIELD(0, uint8_t, alliance_state);  // 0: in no guild
  FIELD(0, uint8_t, alliance_rank_state);
  FIELD(0, uint32_t, hunt_score);

  bool IsEntityAvatar() const override { return true; }
};
