/*
 * Lists for TABLES the six row types that growthTables.h declares with TABLE.
 */
#include "tables/growth/growthTables.h"

namespace GameData {
TABLES(rune_data, rune_unlock, mith_animals_equip, pet_equip, sz_equip, lord_equip)
}  // namespace GameData
