/*
 * Lists the shop row types for TABLES, one name each.
 */
#include "tables/shop/shopTables.h"

namespace GameData {
TABLES(price_list, flash_sell, free_shop, token_shop, token_shop_item, cross_sale, yellow_diamond_market, resale,
       resale_tab)
}  // namespace GameData
