-- The mall sells for money; some goods only so many times in a while.
--   spendOrBuy(player, itemId, count)   buys those that he lacks, too: his client has asked him whether to
--   on.bought(player, itemId, count)    after a purchase, also after one by spendOrBuy

local mall = actions("market_action_req", "OnMarketResp")
local VERSION = 1
local SOLD_OUT, DIAMOND = 34801, 2

function mall.ACTION_MARKET_QUERY_VERSION() return PbMarketVersion { version = VERSION } end

function mall.ACTION_MARKET_QUERY_BUY_COUNT(player)
  local counts = {}
  for id, count in pairs(player:saved("bought")) do table.insert(counts, { market_id = id, buy_count = count }) end
  return PbMarketBuysInfo { buys = counts }
end

-- The limits of a type begin anew every day or every week. The side shops have none, and no row.
local DAILY, WEEKLY = 1, 2

function on.newDay(player, lastDay)
  local bought = player:saved("bought")
  for id in pairs(bought) do
    local type = tables.market_type[(tables.market_data[id] or {}).type] or {}
    if type.reset == DAILY or type.reset == WEEKLY and isNewWeek(lastDay) then bought[id] = nil end
  end
end

local function priceOf(goods) return goods.onsale_price or goods.price end

function mall.ACTION_MARKET_BUY(player, _, id, itemId, wanted)
  local goods, bought, count = tables.market_data[id], player:saved("bought"), wanted // 1
  if not goods or goods.item_id ~= itemId or count < 1 then refuse(SOLD_OUT) end
  local total = (bought[id] or 0) + count
  if (goods.stock or 0) > 0 and total > goods.stock then refuse(SOLD_OUT) end
  spendAll(player, { priceOf(goods) }, count)
  bought[id] = total
  award(player, { { item_id = itemId, item_cnt = count } })
  fire("bought", player, itemId, count)
  return PbMarketBuyCount { market_id = id, buy_count = total }
end

-- The client reckons with the first row of an item.
local function firstOfferOf(itemId)
  local first
  for id, goods in pairs(tables.market_data) do
    if goods.item_id == itemId and (not first or id < first.id) then first = goods end
  end
  return first or refuse(SOLD_OUT)
end

function spendOrBuy(player, itemId, count)
  local missing = math.max(count - owned(player, itemId), 0)
  local isOffered = (tables.item_common[itemId] or {}).is_exchange == 1
  if missing == 0 or not isOffered then return spend(player, itemId, count) end
  spendAll(player, { priceOf(firstOfferOf(itemId)) }, missing)
  spend(player, itemId, count - missing)
  fire("bought", player, itemId, missing)
end

-- ---- VIP rights: what the cards bring, and the experience of each day and of diamonds that are spent
--   vipExpOf(level)        where this level begins
--   on.vipRaised(player)   he has reached one or more new levels

local cards = { [2101] = { exp = 100, days = 30 }, [2102] = { exp = 500, days = 90 }, [2103] = { exp = 2000, days = 365 } }

function vipExpOf(level)
  local range = tables.vip_sys[1]["vip_" .. level]
  return range and tonumber(range:match("%d+")) or math.huge
end

local function levelFor(exp)
  local level = 0
  while exp >= vipExpOf(level + 1) do level = level + 1 end
  return level
end

local function addExp(player, exp)
  local hero = player.entity
  local before = hero.vip_right_level or 0
  hero.vip_exp = (hero.vip_exp or 0) + exp
  hero.vip_right_level = math.max(before, levelFor(hero.vip_exp))
  if hero.vip_right_level > before then fire("vipRaised", player) end
end

function on.use(player, itemId, count)
  local card = cards[itemId]
  if not card then return end
  player.entity.vip_time_limit = math.max(player.entity.vip_time_limit or 0, now() // 1) + card.days * 24 * 3600 * count
  addExp(player, card.exp * count)
end

local function hasRights(hero) return (hero.vip_right_level or 0) > 0 end

function on.newDay(player)
  local hero = player.entity
  if now() > (hero.vip_time_limit or math.huge) then
    hero.vip_right_level = 0
  elseif hero.vip_time_limit then
    addExp(player, 0)  -- the rights come back when only the clock was ahead
  end
  if hasRights(hero) then addExp(player, tonumber(tables.global_params[1082].value)) end
end

-- What doesn't make a whole point yet counts towards the next one.
function on.spent(player, itemId, count)
  if itemId ~= DIAMOND or not hasRights(player.entity) then return end
  local diamonds, exp = tables.global_params[1084].value:match("(%d+):(%d+)")
  local vip = player:saved("vip", { spent = 0 })
  vip.spent = vip.spent + count
  local points = math.max(vip.spent // tonumber(diamonds), 0)
  vip.spent = vip.spent - points * tonumber(diamonds)
  if points > 0 then addExp(player, points * tonumber(exp)) end
end
