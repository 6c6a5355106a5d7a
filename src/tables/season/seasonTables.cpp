#include "tables/season/seasonTables.h"

namespace GameData {
TABLES(cross_territory_season_icon_effect)
}  // namespace GameData
