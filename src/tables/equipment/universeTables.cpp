/*
 * Hands six row types to TABLES, three for each line.
 */
#include "tables/equipment/universeTables.h"

namespace GameData {
TABLES(universe_equip_data, universe_equip_rate, universe_equip_suit, inheritance_emblem_data, inheritance_emblem_rate,
       inheritance_emblem_suit)
}  // namespace GameData
