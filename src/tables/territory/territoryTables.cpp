/*
 * Defines the tables behind the ten row types that the header declares.
 */
#include "tables/territory/territoryTables.h"

namespace GameData {
TABLES(alliance_territory, hegemony_reward, lingdi_treasure, cross_territory, cross_territory_camp,
       cross_territory_color, cross_territory_drop, cross_territory_stage, cross_map, cross_map_tab)
}  // namespace GameData
