-- The gems that an empty socket sends him to the mall for: the larger ones are dearer, and few.
local BOUND_DIAMONDS, DIAMONDS, WEEKLY = 3, 2, 1
local function ruby(id, item, currency, price, stock)
  return { id = id, item_id = item, type = WEEKLY, item_sort = 4707 - id, price = { { currency }, { price } }, stock = stock,
           per_buy_limit = stock, is_season = 2, market_version = 1 }
end
return { ruby(4701, 11001, BOUND_DIAMONDS, 15, 10), ruby(4702, 11002, BOUND_DIAMONDS, 40, 5), ruby(4703, 11009, DIAMONDS, 500, 1) }
