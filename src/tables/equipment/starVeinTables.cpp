/*
 * Hands the twelve row types of its header to TABLES, sz tables last.
 */
#include "tables/equipment/starVeinTables.h"

namespace GameData {
TABLES(starvein_equip, starvein_evol, starvein_strengthen, starvein_call, starvein_hole, starvein_hole_buy,
       starvein_holez, starvein_suit, starvein_tabs, sz_equip, sz_suit, sz_tabs)
}  // namespace GameData
