/*
 * Defines the tables of attributes, their conversions and comparisons, and the spirits' tables.
 */
#include "tables/combat/attributeTables.h"

namespace GameData {
TABLES(battle_attrs_config, extend_attrs, attri_effect, attri_effect2, attri_convert_2, season_attri_ratio,
       player_combat_compare, spirit_restrain, spirit_up)
}  // namespace GameData
