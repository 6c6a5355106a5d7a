local function price(currency, amount) return { { currency }, { amount } } end
return {
  { id = 1, item_id = 101, type = 1, item_sort = 9, stock = 10, price = price(2, 8), onsale_price = price(2, 5), is_season = 2, market_version = 1, per_buy_limit = 10 },
  { id = 2, item_id = 102, type = 1, item_sort = 8, stock = 5, price = price(3, 6), is_season = 2, market_version = 1, per_buy_limit = 5 },
  { id = 11, item_id = 4401, type = 1, item_sort = 7, stock = 10, price = price(3, 20), is_season = 2, market_version = 1, per_buy_limit = 10 },
  { id = 3, item_id = 104, type = 2, item_sort = 9, price = price(2, 600), is_season = 2, market_version = 1, per_buy_limit = 20 },
  { id = 4, item_id = 1201, type = 2, item_sort = 8, price = price(2, 30), is_season = 2, market_version = 1, per_buy_limit = 99 },
  { id = 5, item_id = 2101, type = 2, item_sort = 7, price = price(2, 100), is_season = 2, market_version = 1, per_buy_limit = 1 },
  { id = 7, item_id = 2102, type = 2, item_sort = 6, price = price(2, 250), is_season = 2, market_version = 1, per_buy_limit = 1 },
  { id = 8, item_id = 2103, type = 2, item_sort = 5, price = price(2, 900), is_season = 2, market_version = 1, per_buy_limit = 1 },
  -- The stranger comes to those between the levels 20 and 60.
  { id = 9, item_id = 104, type = 10, item_sort = 2, stock = 2, price = price(2, 600), onsale_price = price(2, 300), level_limit = { 20, 60 }, is_season = 2, market_version = 1, per_buy_limit = 2 },
  { id = 10, item_id = 1201, type = 10, item_sort = 1, stock = 5, price = price(2, 30), onsale_price = price(2, 20), level_limit = { 20, 60 }, is_season = 2, market_version = 1, per_buy_limit = 5 },
  { id = 6, item_id = 103, type = 4, item_sort = 1, stock = 3, price = price(1, 10), is_season = 2, market_version = 1, per_buy_limit = 3 },
}
