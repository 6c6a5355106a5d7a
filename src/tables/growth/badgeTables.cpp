/*
 * Names the header's seven badge and battle soul row types.
 */
#include "tables/growth/badgeTables.h"

namespace GameData {
TABLES(badge, badge_fragment, battlesoul, battlesoul_lottery, battlesoul_rebirth, battlesoul_refining, battlesoul_up)
}  // namespace GameData
