/*
 * Names the row types of the player market, the mall and the black market to TABLES, matching the
 * header.
 */
#include "tables/shop/marketTables.h"

namespace GameData {
TABLES(firstclass_sort, secondclass_sort, trade_data, trade_price, market_type, market_data, off_market_grid,
       off_market_item, blackmarket_firstclass, blackmarket_item, blackmarket_secondclass)
}  // namespace GameData
