/*
 * Lists the VIP row types for TABLES, one name each.
 */
#include "tables/shop/vipTables.h"

namespace GameData {
TABLES(vip_sys, vip_content, vip_card, vip_service)
}  // namespace GameData
