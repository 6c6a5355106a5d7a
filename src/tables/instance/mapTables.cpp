/*
 * Defines the tables for the row types declared in the header.
 */
#include "tables/instance/mapTables.h"

namespace GameData {
TABLES(map, map_light, world_map, minimap, minimap_menu, mist_travel, fieldcopy_refresh_monster, field_play_introduce)
}  // namespace GameData
