#include "tables/equipment/lordTables.h"

namespace GameData {
TABLES(lord, lord_equip, lord_extract, lord_spell, lord_strengthen, lord_tabs, xinlian_exp, xinlian_huishou)
}  // namespace GameData
