/*
 * Names the row types of item display for TABLES, in header order.
 */
#include "tables/basic/iconTables.h"

namespace GameData {
TABLES(icon_item, season_icon_item, item_rare_show, item_rare_sys, item_use_notice, item_jump, item_price, item_replace)
}  // namespace GameData
