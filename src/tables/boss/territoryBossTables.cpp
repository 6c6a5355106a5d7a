/*
 * Lists the six territory boss tables declared in the header for TABLES.
 */
#include "tables/boss/territoryBossTables.h"

namespace GameData {
TABLES(lingdi_boss, cross_lingdi_boss, cross_territory_season_boss, cross_territory2_season_boss,
       cross_territory3_season_boss, cross_territory4_season_boss)
}  // namespace GameData
