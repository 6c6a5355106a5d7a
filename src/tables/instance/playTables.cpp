/*
 * Defines the tables for the group plays whose row types the header declares.
 */
#include "tables/instance/playTables.h"

namespace GameData {
TABLES(water_dungeon, water_dungeon_tribute, homeland_defense, zombie_entry, zombie_surge, repel_demons, yanglongsi,
       yanglongsi_play, quick_game, magic_fire, bless_boss_set, bless_data, bless_set)
}  // namespace GameData
