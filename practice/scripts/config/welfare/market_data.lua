-- Keys for the treasure hunt, and what its points buy.
local DIAMONDS, POINTS, KEY, TOKEN, RENAME_CARD = 2, 4603, 4601, 4402, 1243
local function offer(id, item, currency, price, type)
  return { id = id, item_id = item, type = type, price = { { currency }, { price } }, is_season = 2, market_version = 1 }
end
return { offer(4601, KEY, DIAMONDS, 3, 15), offer(4602, TOKEN, POINTS, 4, 14), offer(4603, RENAME_CARD, POINTS, 30, 14) }
