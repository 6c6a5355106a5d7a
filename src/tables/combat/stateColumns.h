#pragma once
#include <array>

#include "tables/combat/skillTables.h"

namespace GameData {

// What a state says of each CharacterAction, in the order of those.
inline std::array<int32_t, 15> columnsByAction(const spell_state& row) {
  return {row.active_move_able(),
          row.attack_move_able(),
          row.hit_move_able(),
          row.attack_able(),
          row.hit_able(),
          row.turn_able(),
          row.visible(),
          row.show(),
          row.think_able(),
          row.collide_able(),
          row.transmit_able(),
          row.auto_mount_able(),
          row.skill_immunity(),
          row.grass_able(),
          row.visible_ignore_grass_rule()};
}

}  // namespace GameData
