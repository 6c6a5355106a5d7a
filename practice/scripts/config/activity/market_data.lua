-- What the islands and the fireworks sell. No other offer has these items, so that their price is certain.
local DIAMONDS, BERRIES, HAMMER, FIREWORK, GOLD_CHEST = 2, 4502, 4501, 4503, 553
local function offer(id, item, currency, price, type, stock)
  return { id = id, item_id = item, type = type, price = { { currency }, { price } }, stock = stock, item_sort = id,
           is_season = 2, market_version = 1 }
end
return {
  offer(4501, FIREWORK, DIAMONDS, 10, 16), offer(4502, BERRIES, DIAMONDS, 1, 16),
  offer(4503, HAMMER, BERRIES, 2, 12, 2), offer(4504, GOLD_CHEST, BERRIES, 4, 12),  -- the island shop
}
