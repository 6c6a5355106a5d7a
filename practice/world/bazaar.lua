-- Sales of the festival: sets that are swapped, shares of a prize, goods for coupons, goods whose price comes back. And the
-- draws for staying in the game.

local activities = actions("activity_req", "ActivityResp")
local freeBuys = actions("free_buy_req", "OnFreeBuyResp")
local SETS, DRAWS, SHARES, COUPONS, MONEY_BACK, HOT_EVENTS = 9, 12, 17, 18, 19, 11  -- ids of activities_function
local NOT_DUE, SOLD_OUT = 4501, 4502
local COMMON, BEST = 1, 2  -- what a share has brought
local COUPON, COUPON_WORTH = 4502, 10
local TURN, TURN_SHARES = 2, 30

local function stateOf(player)
  return player:saved("bazaar", { sets = {}, drawn = 0, shares = 0, bought = {}, saved = 0, deposits = {} })
end

-- ---- what they tell

function setsOf(player)
  local goods = {}
  for id, row in ipairs(tables.activities_collection) do
    local left = (row.num_limit or 0) - (stateOf(player).sets[id] or 0)
    goods[id] = { act_collect_id = id, server_remainder_num = math.max(left, 0) }
  end
  return { activity_id = SETS, actCollectData = goods }
end

function sharesOf(player)
  local own = stateOf(player).shares
  return { activity_id = SHARES, cloud_buy_id = TURN, server_remainder_num = TURN_SHARES - own, person_buy_num = own }
end

function bargainsOf(player)
  local goods = {}
  for i, id in ipairs(tables.activities_function[COUPONS].activities_id) do
    local bought = stateOf(player).bought[id] or 0
    goods[i] = { flash_sale_id = id, server_remainder_num = math.max((tables.flash_sell[id].num or 0) - bought, 0),
                 person_buy_num = bought }
  end
  return { activity_id = COUPONS, flashSaleData = goods }
end

-- The seconds that he has been in the game today.
local function online(player) return player:saved("online") end

function on.newDay(player)
  online(player).seconds, stateOf(player).drawn = 0, 0
  player.onlineSince = now()
end

local function secondsOnline(player)
  return online(player).seconds + now() - (player.onlineSince or now())
end

-- Kept every few seconds: the server may end without a farewell.
local function keepTime(player)
  online(player).seconds, player.onlineSince = secondsOnline(player), now()
end

-- The minutes between the draws add up.
local function drawsLeft(player)
  local minutes, earned = 0, 0
  for _, wait in ipairs(tables.online_lottery[1].time) do
    minutes = minutes + wait
    if secondsOnline(player) >= 60 * minutes then earned = earned + 1 end
  end
  return math.max(earned - stateOf(player).drawn, 0)
end

function drawsOf(player)
  local seconds = math.floor(secondsOnline(player))
  return { activity_id = DRAWS, onlineLotteryData = { { online_lottery_id = 1, online_time_day = seconds,
                                                        lottery_num = drawsLeft(player) } } }
end

local function tellDraws(player)
  activities.tell(player, "ACTION_ACTIVITY_UPDATE_ONLINE_LOTTERY_RESP", PbOnlineLotteryInfo(drawsOf(player)))
end

function on.play(player)
  player.onlineSince = now()
  local last = drawsLeft(player)
  player.entity:every(10, function()
    keepTime(player)
    local left = drawsLeft(player)
    if left > last then tellDraws(player) end
    last = left
  end)
end

function on.leave(player)
  if player.onlineSince then keepTime(player) end
end

-- For journeys: he has been here for so many minutes more.
function command.stay(player, minutes)
  online(player).seconds = online(player).seconds + 60 * minutes
  tellDraws(player)
end

-- ---- hot points, which some features earn

local HOT_REWARDS, DUNGEONS, MARKET, MAPS = 25, 1, 2, 3  -- a type of activities; rows of hot_activities_event

local function timesEarned(player, event)
  return math.min((stateOf(player).hot or {})[event] or 0, tables.hot_activities_event[event].limit)
end

function hotPointsOf(player)
  local points = 0
  for event, row in ipairs(tables.hot_activities_event) do
    points = points + timesEarned(player, event) * row.hot_reward[2][1]
  end
  return points
end

function hotEventsOf(player)
  local events = {}
  for id in ipairs(tables.hot_activities_event) do events[id] = { hot_event_id = id, process = timesEarned(player, id) } end
  return { activity_id = HOT_EVENTS, hotEventData = events }
end

local function earn(player, event)
  local hot = stateOf(player).hot or {}
  stateOf(player).hot = hot
  hot[event] = (hot[event] or 0) + 1
  activities.tell(player, "ACTION_ACTIVITY_UPDATE_HOT_EVENT_RESP", PbHotEventInfo(hotEventsOf(player)))
  tellGoals(player, HOT_REWARDS)
end

function on.won(player) earn(player, DUNGEONS) end
function on.arrive(player)
  local FIELD = 1
  local instance = tables.instance[player.map]
  if player.onlineSince and instance and instance.type == FIELD then earn(player, MAPS) end
end
function on.granted(player, request)
  if player.session and request == actionId "ACTION_TRADE_BUY" then earn(player, MARKET) end
end

-- After a clock that was ahead no money stays away for longer.
local function depositsOf(player)
  local deposits, grids = stateOf(player).deposits, {}
  for id, second in pairs(deposits) do
    deposits[id] = math.min(second, math.floor(now()))
    table.insert(grids, { grid_id = id, deposit_time = deposits[id] })
  end
  return { activity_id = MONEY_BACK, grids = grids }
end

-- ---- sets and draws

function activities.ACTION_ACTIVITY_BUY_COLLECT_REQ(player, _, id)
  local row, state = tables.activities_collection[id], stateOf(player)
  for i, item in ipairs(row.cost[1]) do
    if owned(player, item) < row.cost[2][i] then refuse(NOT_DUE) end
  end
  for i, item in ipairs(row.cost[1]) do spend(player, item, row.cost[2][i]) end
  state.sets[id] = (state.sets[id] or 0) + 1
  award(player, { { item_id = row.reward[1][1], item_cnt = row.reward[2][1] } })
  return PbActCollectInfo(setsOf(player))
end

function activities.ACTION_ACTIVITY_AWARD_ONLINE_LOTTERY_REQ(player)
  if drawsLeft(player) < 1 then refuse(NOT_DUE) end
  stateOf(player).drawn = stateOf(player).drawn + 1
  award(player, { drawPrize(player, "online", tables.online_lottery[1].rewards[1]) })
  return PbOnlineLotteryInfo(drawsOf(player))
end

-- ---- shares

function activities.ACTION_CLOUD_BUY_INFO_REQ(player)
  activities.tell(player, "ACTION_CLOUD_BUY_INFO_RESP", PbCloudBuyInfo(sharesOf(player)))
  return false
end

function activities.ACTION_CLOUD_BUY_REQ(player)
  local state, turn = stateOf(player), tables.yungou_active[TURN]
  if state.shares >= TURN_SHARES then refuse(SOLD_OUT) end
  spend(player, turn.price[1][1], turn.price[2][1])
  state.shares = state.shares + 1
  local prize = drawPrize(player, "shares", turn.common_reward)
  give(player, prize.item_id, prize.item_cnt)
  local reward = at(turn.target_reward, state.shares)
  if reward then award(player, { { item_id = reward, item_cnt = 1 } }) end
  if state.shares == TURN_SHARES then award(player, { { item_id = turn.best_reward[1][1], item_cnt = 1 } }) end
  activities.tell(player, "ACTION_CLOUD_BUY_RESP", PbCloudBuyResultInfo { activity_id = SHARES, cloud_buy_id = TURN,
    item = { { item_id = prize.item_id, item_count = prize.item_cnt } } })
  return false
end

function activities.ACTION_CLOUD_BUY_RECORD_REQ(player)
  activities.tell(player, "ACTION_CLOUD_BUY_RECORD_RESP", PbCloudBuyRecordInfo { activity_id = SHARES, record = {
    { cloud_buy_id = 1, record_per_turn = { { name = "Mira", person_buy_num = 12 }, { name = "Old Tom", person_buy_num = 3 } } } } })
  return false
end

function activities.ACTION_CLOUD_BUY_BROADCAST_RECORD_REQ(player)
  activities.tell(player, "ACTION_CLOUD_BUY_BROADCAST_RECORD_RESP", PbCloudBuyBroadcastInfo { activity_id = SHARES, record = {
    { name = "Mira", item_id = 1243, item_count = 1, type = BEST }, { name = "Old Tom", item_id = 104, item_count = 1, type = COMMON } } })
  return false
end

-- ---- coupons, and money that comes back

function activities.ACTION_ACTIVITY_BUY_LUCKY_SHOP_REQ(player, _, id)
  local state, row = stateOf(player), tables.flash_sell[id]
  if row.personal_buy_limit and (state.bought[id] or 0) >= row.personal_buy_limit then refuse(SOLD_OUT) end
  local off = math.min(owned(player, COUPON) * COUPON_WORTH, row.sale_limit, row.price)
  spend(player, 2, row.price - off)
  spend(player, COUPON, math.ceil(off / COUPON_WORTH))
  state.bought[id], state.saved = (state.bought[id] or 0) + 1, state.saved + off
  give(player, at(row.item_id, player.entity.vocation), 1)
  return PbFlashSaleInfo(bargainsOf(player))
end

function activities.ACTION_ACTIVITY_LUCKY_SHOP_COUPON_REQ(player)
  return PbLuckyShopCoupon { activity_id = COUPONS, coupon_saved = stateOf(player).saved }
end

function freeBuys.ACTION_FREE_BUY_QUERY_INFO(player) return PbFreeBuyList { free_buys = { depositsOf(player) } } end

function freeBuys.ACTION_FREE_BUY_DEPOSIT(player, _, id)
  local row, deposits = tables.free_shop[id], stateOf(player).deposits
  if deposits[id] then refuse(SOLD_OUT) end
  spend(player, row.price[1][1], row.price[2][1])
  deposits[id] = math.floor(now())
  give(player, row.item_id, 1)
  return PbFreeBuyInfo(depositsOf(player))
end

function freeBuys.ACTION_FREE_BUY_DRAW(player, _, id)
  local row, deposits = tables.free_shop[id], stateOf(player).deposits
  if (deposits[id] or 0) == 0 or now() < deposits[id] + row.return_hours * 3600 then refuse(NOT_DUE) end
  deposits[id] = 0
  give(player, row.return_item[1][1], row.return_item[2][1])
  return PbFreeBuyInfo(depositsOf(player))
end
