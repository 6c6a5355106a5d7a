-- The mall sells for money; some goods only so many times in a while.

local mall = actions("market_action_req", "OnMarketResp")
local VERSION = 1
local SOLD_OUT = 34801

function mall.ACTION_MARKET_QUERY_VERSION() return PbMarketVersion { version = VERSION } end

local function countsOf(player)
  local counts = {}
  for id, count in pairs(player:saved("bought")) do table.insert(counts, { market_id = id, buy_count = count }) end
  return PbMarketBuysInfo { buys = counts }
end
function mall.ACTION_MARKET_QUERY_BUY_COUNT(player) return countsOf(player) end

-- The limits of a type begin anew every day or every week.
local DAILY, WEEKLY = 1, 2

local function renewLimits(player, lastDay)
  local bought = player:saved("bought")
  for id in pairs(bought) do
    local goods = tables.market_data[id]
    local reset = goods and tables.market_type[goods.type].reset
    if reset == DAILY or reset == WEEKLY and isNewWeek(lastDay) then bought[id] = nil end
  end
end

function on.midnight(player) mall.tell(player, "ACTION_MARKET_QUERY_BUY_COUNT", countsOf(player)) end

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

-- ---- VIP rights: what the cards bring, and the experience of each day

local cards = { [2101] = { exp = 100, days = 30 }, [2102] = { exp = 500, days = 90 }, [2103] = { exp = 2000, days = 365 } }

local function leastExp(level)
  local range = tables.vip_sys[1]["vip_" .. level]
  return range and tonumber(range:match("%d+")) or math.huge
end

local function levelFor(exp)
  local level = 0
  while exp >= leastExp(level + 1) do level = level + 1 end
  return level
end

local function addExp(hero, exp)
  hero.vip_exp = (hero.vip_exp or 0) + exp
  hero.vip_right_level = math.max(hero.vip_right_level or 0, levelFor(hero.vip_exp))
end

function on.use(player, itemId, count)
  local card = cards[itemId]
  if not card then return end
  player.entity.vip_time_limit = math.max(player.entity.vip_time_limit or 0, now() // 1) + card.days * 24 * 3600 * count
  addExp(player.entity, card.exp * count)
end

function on.newDay(player, lastDay)
  renewLimits(player, lastDay)
  if (player.entity.vip_right_level or 0) > 0 then addExp(player.entity, tonumber(tables.global_params[1082].value)) end
end
