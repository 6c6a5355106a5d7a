-- Trade between players. Offers and orders last, and are everybody's. Townspeople have some, too, and take a little of
-- what others offer at the usual price.
--   bring(dbid, itemId, count)   gives it to a player, or keeps it until he is in the game again

local trade = actions("trade_action_req", "OnTradeResp")
local DIAMOND = 2
local WRONG_PASSWORD, GONE, NO_PLACE = 34913, 34914, 34920
local MINE, HISTORY, ALL_ORDERS, MY_ORDERS = "0,0", "0,1", "1,1", "2,1"  -- lists that are no classes

memory.market = memory.market or { version = 1, offers = {}, orders = {} }
local market = memory.market

local passwords = {}  -- by offer; they are never stored, so locked offers end with the run

local function changed() market.version = market.version + 1 end

local function classOf(itemId)
  for _, row in pairs(tables.trade_data) do
    if row.item_id == itemId then return row.trade_item_type end
  end
end

local function offer(seller, itemId, count, price, password)
  local id = newId()
  market.offers[id] = { seller = seller, item_id = itemId, item_count = count, total_price = price, since = now() // 1 }
  if password ~= "" then
    market.offers[id].isLocked, passwords[id] = true, password
  end
  changed()
  return id
end

local function offerFor(player, id)
  local good = market.offers[id]
  return { trade_id = id, is_self = good.seller == player.entity.dbid, item_id = good.item_id,
           item_count = good.item_count, total_price = good.total_price, has_password = good.isLocked }
end

local function orderFor(id)
  local order = market.orders[id]
  return { wish_id = id, item_id = order.item_id, item_count = order.item_count, total_price = order.total_price,
           avatar_dbid = order.buyer, avatar_name = order.avatar_name, avatar_name_bytes = order.avatar_name }
end

local function idsOf(all, fits)
  local found = {}
  for id, one in pairs(all) do
    if not fits or fits(one) then table.insert(found, id) end
  end
  table.sort(found)
  return found
end

local function each(ids, show)
  local rows = {}
  for i, id in ipairs(ids) do rows[i] = show(id) end
  return rows
end

-- ---- what a trade brings

market.waiting = market.waiting or {}  -- by dbid: it comes when he is in the game again

function bring(dbid, itemId, count)
  local owner = person(dbid)
  if owner then return give(owner, itemId, count) end
  market.waiting[dbid] = market.waiting[dbid] or {}
  table.insert(market.waiting[dbid], { itemId, count })
end

function on.play(player)
  local waiting = market.waiting[player.entity.dbid] or {}
  market.waiting[player.entity.dbid] = nil
  for _, one in ipairs(waiting) do give(player, one[1], one[2]) end
end

local MOST_TRADES = 50  -- that his history tells of

local function record(character, isSale, good, tax)
  character.trades = character.trades or {}
  table.insert(character.trades, { type = isSale, sale_time = now() // 1, item_id = good.item_id,
                                   item_count = good.item_count, total_price = good.total_price, tax = tax })
  while #character.trades > MOST_TRADES do table.remove(character.trades, 1) end
end

-- Who sells into an order has read what he gets, in whole diamonds: there what is left of one is tax, too.
local function taxOf(character, price, isOrder)
  local rates = tables.vip_sys[3]
  local rate = tonumber(rates["vip_" .. (character.values.vip_right_level or 0)] or rates.vip_3)
  return isOrder and price - price * (100 - rate) // 100 or price * rate // 100
end

-- The goods are the buyer's, the money the seller's, less the tax. Either may be nobody.
local function settleTrade(good, buyer, seller, isOrder)
  local buying, selling = known(buyer), known(seller)
  if buying then
    bring(buyer, good.item_id, good.item_count)
    record(buying, false, good, 0)
  end
  if selling then
    local tax = taxOf(selling, good.total_price, isOrder)
    bring(seller, DIAMOND, good.total_price - tax)
    record(selling, true, good, tax)
  end
end

-- What is gone leaves everybody's screen. `actor`, if any, has done it, and hears of it by himself.
local function tellOthers(actor, tell)
  for _, player in ipairs(playing()) do
    if player ~= actor then tell(player) end
  end
end

-- Who isn't its owner hears of it as if he had bought it. Of a locked one he doesn't: it would forgive him his wrong
-- passwords.
local function removeOffer(id, actor)
  local good = market.offers[id]
  market.offers[id] = nil
  changed()
  tellOthers(actor, function(player)
    if player.character.dbid == good.seller then
      trade.tell(player, "ACTION_TRADE_PULL_OFF_SALE", PbSaleOff { trade_id = id })
    elseif not good.isLocked then
      trade.tell(player, "ACTION_TRADE_BUY", PbBuyDone { trade_id = id })
    end
  end)
end

-- All others hear of it as if they had served it: who fills in an order of his own must not begin anew.
local function removeOrder(id, actor)
  market.orders[id] = nil
  changed()
  tellOthers(actor, function(player) trade.tell(player, "ACTION_TRADE_WISH_BUY", PbWishBuyDone { wish_id = id }) end)
end

-- ---- townspeople
--
-- They trade at the usual price, and need little: with each player for so many diamonds a day, in either direction.

local MOST_A_DAY = 100
local SALES, ORDERS = "sales", "orders"

local function usualPriceOf(good)
  for _, row in pairs(tables.trade_price) do
    if row.item_id == good.item_id then return (row.recommend_price or row.price[1]) * good.item_count end
  end
end

-- What a player has sold to them today, and what they have sold into his orders.
local function tradedToday(character)
  local traded = character.tradedInTown
  if not traded or traded.day ~= serverDay() then traded = { day = serverDay(), [SALES] = 0, [ORDERS] = 0 } end
  character.tradedInTown = traded
  return traded
end

-- Whether it isn't too much for today. Then it counts.
local function agree(dbid, kind, price)
  local character = known(dbid)
  local traded = character and tradedToday(character)
  if not traded or traded[kind] + price > MOST_A_DAY then return false end
  traded[kind] = traded[kind] + price
  return true
end

-- Both tell whether he has taken it.
local function lookAtOffer(visitor, id)
  local good = market.offers[id]
  local usual = good and not good.isLocked and usualPriceOf(good)
  if not usual or good.total_price > usual or not agree(good.seller, SALES, good.total_price) then return false end
  give(visitor, DIAMOND, good.total_price)
  visitor:ask("trade_action_req", "ACTION_TRADE_BUY", id, "")
  return true
end

local function lookAtOrder(visitor, id)
  local order = market.orders[id]
  local usual = order and usualPriceOf(order)
  if not usual or order.total_price < usual or not agree(order.buyer, ORDERS, order.total_price) then return false end
  give(visitor, order.item_id, order.item_count)
  visitor:ask("trade_action_req", "ACTION_TRADE_WISH_BUY", id)
  return true
end

local function anybody()
  local all = townspeople()
  return all[math.random(#all)]
end

-- A player's first offer of the day, and his first order, find somebody soon.
local function invite(look, id, player, kind)
  if tradedToday(player.character)[kind] > 0 then return end
  after(5, function()
    local visitor = anybody()
    if not visitor.isHushed then look(visitor, id) end
  end)
end

-- The rest waits for those who pass by. Each takes one thing.
local function passBy()
  local visitor = anybody()
  if visitor.isHushed then return end
  for _, id in ipairs(idsOf(market.offers)) do
    if lookAtOffer(visitor, id) then return end
  end
  for _, id in ipairs(idsOf(market.orders)) do
    if lookAtOrder(visitor, id) then return end
  end
end

function on.start() every(300, passBy) end
function command.passBy() passBy() end

-- At each start the stalls are filled anew. Of what players have left there some has found its buyer. The
-- townspeople order something once a day, however often the server starts.
function on.start()
  local visitor, isNewDay = townspeople()[1], market.day ~= serverDay()
  market.day = serverDay()
  for _, id in ipairs(idsOf(market.offers)) do
    local good = market.offers[id]
    if good.seller and good.isLocked then bring(good.seller, good.item_id, good.item_count) end
    if good.isLocked or not good.seller then market.offers[id] = nil end
    lookAtOffer(visitor, id)
  end
  for _, id in ipairs(idsOf(market.orders)) do
    if isNewDay and not market.orders[id].buyer then market.orders[id] = nil end
    lookAtOrder(visitor, id)
  end
  offer(nil, 101, 5, 60, "")
  offer(nil, 101, 1, 9, "")
  offer(nil, 102, 3, 45, "")
  offer(nil, 103, 10, 80, "123456")
  if isNewDay then
    market.orders[newId()] = { item_id = 102, item_count = 2, total_price = 40, avatar_name = "Miller" }
  end
end

-- ---- what nobody has taken for some days goes back to its owner

local DAYS_OF_OFFERS, DAYS_OF_ORDERS = 1075, 1076  -- global parameters

local function isOver(one, parameter)
  if not one.since then return false end
  one.since = math.min(one.since, now() // 1)  -- the clock may have been ahead
  return now() > one.since + tonumber(tables.global_params[parameter].value) * 86400
end

local function returnOld()
  for _, id in ipairs(idsOf(market.offers, function(one) return one.seller and isOver(one, DAYS_OF_OFFERS) end)) do
    local good = market.offers[id]
    removeOffer(id)
    bring(good.seller, good.item_id, good.item_count)
  end
  for _, id in ipairs(idsOf(market.orders, function(one) return one.buyer and isOver(one, DAYS_OF_ORDERS) end)) do
    local order = market.orders[id]
    removeOrder(id)
    bring(order.buyer, DIAMOND, order.total_price)
  end
end

function on.start() every(60, returnOld) end

-- ---- looking

function trade.ACTION_TRADE_QUERY_INFO(player, first, second)
  local list, me = first .. "," .. second, player.entity.dbid
  local answer = { first_class_id = first, second_class_id = second, version = market.version }
  local function offers(fits)
    answer.buy_info = each(idsOf(market.offers, fits), function(id) return offerFor(player, id) end)
  end
  local function orders(fits) answer.wish_info = each(idsOf(market.orders, fits), orderFor) end
  if list == MINE then offers(function(one) return one.seller == me end)
  elseif list == HISTORY then answer.sale_info = player:saved("trades")
  elseif list == ALL_ORDERS then orders()
  elseif list == MY_ORDERS then orders(function(one) return one.buyer == me end)
  else
    local function isOfClass(one) return classOf(one.item_id) == second end
    if tables.firstclass_sort[first].apply == 1 then offers(isOfClass) else orders(isOfClass) end
  end
  return PbTradeQueryInfo(answer)
end

function trade.ACTION_TRADE_QUERY_COUNT_INFO(_, first)
  local row, counts = tables.firstclass_sort[first], {}
  local goods = row.apply == 1 and market.offers or market.orders
  for i, second in ipairs(row.secondclass_id or {}) do
    counts[i] = { second_class_id = second, count = #idsOf(goods, function(one) return classOf(one.item_id) == second end) }
  end
  return PbTradeQueryCountInfo { first_class_id = first, version = market.version, count_info = counts }
end

local function nameOf(itemId) return tables.chinese[tables.item_common[itemId].name[1]].content:lower() end

function trade.ACTION_TRADE_SEARCH(player, type, text)
  local function isCalled(one) return nameOf(one.item_id):find(text:lower(), 1, true) end
  local answer = { type = type, find_name = text, find_name_bytes = text }
  if type == 0 then
    answer.buy_info = each(idsOf(market.offers, isCalled), function(id) return offerFor(player, id) end)
  else
    answer.wish_info = each(idsOf(market.orders, isCalled), orderFor)
  end
  return PbSearchInfo(answer)
end

-- ---- offers

function trade.ACTION_TRADE_PUT_ON_SALE(player, _, itemId, count, price, password)
  local me = player.entity.dbid
  if #idsOf(market.offers, function(one) return one.seller == me end) >= 8 then refuse(NO_PLACE) end
  spend(player, itemId, count)
  local id = offer(me, itemId, count, price, password)
  invite(lookAtOffer, id, player, SALES)
  return PbTradeBuyInfo(offerFor(player, id))
end

function trade.ACTION_TRADE_PULL_OFF_SALE(player, id)
  local good = market.offers[id]
  if not good or good.seller ~= player.entity.dbid then refuse(GONE) end
  removeOffer(id, player)
  give(player, good.item_id, good.item_count)
  return PbSaleOff { trade_id = id }
end

function trade.ACTION_TRADE_BUY(player, id, password)
  local good = market.offers[id] or refuse(GONE)
  if good.isLocked and passwords[id] ~= password then refuse(WRONG_PASSWORD) end
  spend(player, DIAMOND, good.total_price)
  removeOffer(id, player)
  settleTrade(good, player.entity.dbid, good.seller)
  return PbBuyDone { trade_id = id }
end

-- ---- orders

function trade.ACTION_TRADE_WISH_ADD(player, itemId, count, price)
  spend(player, DIAMOND, price)
  local id = newId()
  market.orders[id] = { buyer = player.entity.dbid, avatar_name = player.entity.name, item_id = itemId,
                        item_count = count, total_price = price, since = now() // 1 }
  changed()
  invite(lookAtOrder, id, player, ORDERS)
  return PbTradeWishInfo(orderFor(id))
end

function trade.ACTION_TRADE_WISH_DEL(player, id)
  local order = market.orders[id]
  if not order or order.buyer ~= player.entity.dbid then refuse(GONE) end
  removeOrder(id, player)
  refund(player, DIAMOND, order.total_price)
  return PbWishOff { wish_id = id }
end

function trade.ACTION_TRADE_WISH_BUY(player, id)
  local order = market.orders[id] or refuse(GONE)
  spend(player, order.item_id, order.item_count)
  removeOrder(id, player)
  settleTrade(order, order.buyer, player.entity.dbid, true)
  return PbWishBuyDone { wish_id = id }
end

function command.newestOffer()
  local ids = idsOf(market.offers)
  return ids[#ids]
end

-- Somebody orders a potion, and has it at once.
function command.shortOrder()
  local id = newId()
  market.orders[id] = { buyer = 1, item_id = 101, item_count = 1, total_price = 20, since = now() // 1 }
  removeOrder(id)
end
