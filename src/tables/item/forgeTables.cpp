/*
 * Hands the row types of forgeTables.h, from suits to cast soul, to the TABLES macro.
 */
#include "tables/item/forgeTables.h"

namespace GameData {
TABLES(equip_suit, equip_suit_scroll, equip_recommand, forge_talent, enchant_data, enchant_cost, enchant_random,
       equip_random, equip_random_extent, strengthen, cast_soul_stair, cast_soul_level, castsoul_hole)
}  // namespace GameData
