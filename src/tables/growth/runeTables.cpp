/*
 * Names the fourteen row types of the rune header to TABLES, the ordinary runes first, then the
 * transcendental ones.
 */
#include "tables/growth/runeTables.h"

namespace GameData {
TABLES(rune_data, rune_slot, rune_unlock, rune_shop, rune_star, rune_carve, rune_artifice, transcendental_rune_combine,
       transcendental_rune_data, transcendental_rune_soul, transcendental_rune_star, transcendental_rune_strength,
       transcendental_rune_suit, transcendental_rune_suit_type)
}  // namespace GameData
