/*
 * Hands 24 row types to TABLES, twelve for tarots and then twelve for servants, in the order in
 * which the header declares them.
 */
#include "tables/equipment/tarotTables.h"

namespace GameData {
TABLES(tarot_type, tarot_level, tarot_star, tarot_equip, tarot_equip_combine, tarot_fate, tarot_fate_active,
       tarot_fate_stage, tarot_fate_strength, tarot_crystal, tarot_shop, tarot_trial, servants_type, servants_level,
       servants_star, servants_equip, servants_equip_combine, servants_fate, servants_fate_active, servants_fate_stage,
       servants_fate_strength, servant_crystal, servant_shop, servant_trial)
}  // namespace GameData
