/*
 * Hands the fifteen tables of the header, from treasure activities to the two ball and fish games,
 * to TABLES.
 */
#include "tables/activity/festivalTables.h"

namespace GameData {
TABLES(festival_treasure_activity, festival_monster, festival_handbook, festival_make, festival_reward,
       explore_map_group, explore_map, explore_lantern, fireworks, fireworks_resource, mascot_activity, mascot_data,
       mascot_lan, football_game, fish_exercise)
}  // namespace GameData
