return {
  { id = 800, item_id = 101, type = 8, item_sort = 9, price = { { 1 }, { 50 } }, is_season = 2, market_version = 1, per_buy_limit = 10 },
  { id = 801, item_id = 104, type = 8, item_sort = 8, price = { { 1 }, { 120 } }, is_season = 2, market_version = 1, per_buy_limit = 10 },
  { id = 802, item_id = 102, type = 8, item_sort = 7, price = { { 1 }, { 80 } }, is_season = 2, market_version = 1, per_buy_limit = 10 },
  { id = 803, item_id = 103, type = 11, item_sort = 6, price = { { 1 }, { 90 } }, is_season = 2, market_version = 1, per_buy_limit = 10 },
  { id = 804, item_id = 104, type = 11, item_sort = 5, price = { { 1 }, { 110 } }, is_season = 2, market_version = 1, per_buy_limit = 10 },
}
