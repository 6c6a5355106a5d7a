/*
 * Names the four row types of the ultra header to TABLES.
 */
#include "tables/growth/ultraTables.h"

namespace GameData {
TABLES(ultra_equipment, ultra_gem_attr, ultra_equip_suit, hunter_level)
}  // namespace GameData
