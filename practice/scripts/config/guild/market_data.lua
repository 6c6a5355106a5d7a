-- What founding and renaming a guild take, for gold.
local GOLD, MEDAL, RENAME_CARD = 1, 4001, 1243
local function offer(id, item, price, order)
  return { id = id, item_id = item, type = 4, item_sort = order, price = { { GOLD }, { price } }, is_season = 2, market_version = 1,
           per_buy_limit = 9 }
end
return { offer(4001, MEDAL, 800, 3), offer(4002, RENAME_CARD, 1500, 2) }
