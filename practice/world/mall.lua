-- The mall sells for money; some goods only so many times in a while.

local mall = actions("market_action_req", "OnMarketResp")
local VERSION = 1
local SOLD_OUT = 34801

function mall.ACTION_MARKET_QUERY_VERSION() return PbMarketVersion { version = VERSION } end

function mall.ACTION_MARKET_QUERY_BUY_COUNT(player)
  local counts = {}
  for id, count in pairs(player:saved("bought")) do table.insert(counts, { market_id = id, buy_count = count }) end
  return PbMarketBuysInfo { buys = counts }
end

function mall.ACTION_MARKET_BUY(player, _, id, itemId, wanted)
  local goods, bought, count = tables.market_data[id], player:saved("bought"), wanted // 1
  if not goods or goods.item_id ~= itemId or count < 1 then refuse(SOLD_OUT) end
  local total = (bought[id] or 0) + count
  if (goods.stock or 0) > 0 and total > goods.stock then refuse(SOLD_OUT) end
  local price = goods.onsale_price or goods.price
  spend(player, price[1][1], price[2][1] * count)
  bought[id] = total
  give(player, itemId, count)
  return PbMarketBuyCount { market_id = id, buy_count = total }
end

-- A VIP card brings rights and experience.
function on.use(player, itemId, count)
  if itemId ~= 2101 then return end
  player.entity.vip_exp = (player.entity.vip_exp or 0) + 100 * count
  player.entity.vip_right_level = 1
  player.entity.vip_time_limit = now() // 1 + 30 * 24 * 3600 * count
end
