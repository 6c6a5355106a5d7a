/*
 * Hands supreme, supreme_suit and equipment_spirit to TABLES, the header's three types.
 */
#include "tables/equipment/supremeTables.h"

namespace GameData {
TABLES(supreme, supreme_suit, equipment_spirit)
}  // namespace GameData
