/*
 * Defines the tables for the row types that the header declares.
 */
#include "tables/combat/skillTables.h"

namespace GameData {
TABLES(spell, spell_action, spell_state, bullet, hit_fly_params, spell_panel, passive_spell, skill_pos_unlock,
       battle_tips, victory_action_data)
}  // namespace GameData
