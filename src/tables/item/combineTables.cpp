/*
 * Enters each row type of combineTables.h in the TABLES list.
 */
#include "tables/item/combineTables.h"

namespace GameData {
TABLES(combine_tabs, combine_items, combine_rune, combine_equips, combine_equips_extent, combine_precious,
       combine_priesthood_equip, combine_star_energy)
}  // namespace GameData
