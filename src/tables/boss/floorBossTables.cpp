/*
 * Passes the row types of the header to TABLES in one list.
 */
#include "tables/boss/floorBossTables.h"

namespace GameData {
TABLES(world_boss, super_world_boss, home_boss, super_home_boss, ancient_boss, ancient_item, ancient_ws_pray,
       ghostdom_boss, myth_boss, myth_island_item)
}  // namespace GameData
