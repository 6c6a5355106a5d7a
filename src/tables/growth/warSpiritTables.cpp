/*
 * Names in one list every table struct that the header declares, so the two have to be kept in
 * step.
 */
#include "tables/growth/warSpiritTables.h"

namespace GameData {
TABLES(war_spirit, war_spirit_appearance, war_spirit_spell, war_spirit_potential_type, war_spirit_potential_pos,
       war_spirit_potential_lv, war_spirit_potential_total_lv, war_spirit_talent_group, war_spirit_talent_point,
       war_spirit_talent_level, war_spirit_medal, war_spirit_item_advanced)
}  // namespace GameData
