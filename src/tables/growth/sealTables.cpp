/*
 * Names the five row types of the seal header to TABLES.
 */
#include "tables/growth/sealTables.h"

namespace GameData {
TABLES(shengyin_reinforced, shengyin_soul, shengyin_suit, shengyin_suit_extent, shengyin_filtrate)
}  // namespace GameData
