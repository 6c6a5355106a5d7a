#pragma once
#include "world/entities/CreatureManager.h"

CONSTANTS(CharacterAction, ACTIVE_MOVE_ABLE = 0, ATTACK_MOVE_ABLE = 1, HIT_MOVE_ABLE = 2, ATTACK_ABLE = 3, HIT_ABLE = 4,
          TURN_ABLE = 5, VISIBLE = 6, SHOW = 7, THINK_ABLE = 8, COLLIDE_ABLE = 9, TRANSMIT_ABLE = 10,
          AUTO_MOUNT_ABLE = 11, SKILL_IMMUNITY = 12, GRASS_ABLE = 13, VISIBLE_IGNORE_GRASS_RULE = 14);
CONSTANTS(state_config, AVATAR_STATE_DEATH = 0);

// What a creature's states allow it to do.
class StateManager : public CreatureManager {
  CLASS(StateManager, CreatureManager);
  bool InState(int32_t state) const;
  bool CanDO(int32_t action) const;
  void OnStateChange();
};
