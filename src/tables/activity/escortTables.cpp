/*
 * Hands the two escort tables of the header to TABLES.
 */
#include "tables/activity/escortTables.h"

namespace GameData {
TABLES(escort, escort_quality)
}  // namespace GameData
