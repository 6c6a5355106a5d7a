/*
 * Lists the level, grade, condition and vocation tables for registration.
 */
#include "tables/combat/levelTables.h"

namespace GameData {
TABLES(avatar_level, player_level, level_attri, grade, season_base_avatar, player_condition, vocation_level,
       vocation_change, senior_vocation_change, season_vocation_change)
}  // namespace GameData
