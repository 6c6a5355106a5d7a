-- The festival: its activities stand in the table activities_function, their goals and goods in those that it names. What
-- a character has done in them is kept in "festival".

local activities = actions("activity_req", "ActivityResp")
local fireworks = actions("firework_req", "OnFireworkResp")

local SIGN_IN, DEEDS, ISLANDS, SWAPS, WHEEL, EGGS, SALE, MORE_DROPS, SEVEN_DAYS = 1, 2, 3, 4, 5, 6, 7, 14, 26
local UNDER_WAY, DUE, DRAWN, MISSED = 1, 2, 3, 5
local EXPLORABLE, EXPLORED, REWARDED = 1, 2, 3  -- a group of islands
local NOT_DUE, SOLD_OUT, KNOWN_ISLAND = 4501, 4502, 4503
local DIAMONDS, HAMMER, FIREWORK = 2, 4501, 4503
local FOR_DIAMONDS = 1  -- a type of flash_sell; the others take bound ones
local ROLLS = 3  -- a type of activities
local turnsADay = 3
local TURNS_FOR_DIAMONDS, MOST_FREE_BOARDS, NEW_EGGS_AFTER = 1290, 1307, 1324  -- global parameters
local WHEEL_STOPS = 3  -- seconds after the draw; then he is told of the prize
local FIND, SLAIN = 39301, 1  -- a system_info; an atom_id of event_cnds

local function newBoard()
  local eggs = {}
  for i = 1, 8 do eggs[i] = { index = i, type = i == 8 and 3 or i % 4 == 0 and 2 or 1, is_open = 0 } end
  return eggs
end

local function stateOf(player)
  return player:saved("festival", {
    deeds = {}, drawnDeeds = {},
    islands = { [1] = { state = EXPLORABLE, maps = {} } },
    swaps = {}, bought = {}, turns = turnsADay,
    eggs = newBoard(), opened = 0, stages = {},
  })
end

-- ---- what goes on

-- The times of a festival's row are days of the server and hours, DDHH.
function isFestive(row)
  local moment = 100 * dayOfServer() + serverHour()
  local from, to = table.unpack(row.start_end_time)
  return moment >= tonumber(from) and moment < tonumber(to)
end

-- What a monster drops: while "More drops" lasts, two of each.
function dropsOf(items)
  local drops = {}
  for _ = 1, isFestive(tables.activities_function[MORE_DROPS]) and 2 or 1 do
    table.move(items, 1, #items, #drops + 1, drops)
  end
  return drops
end

-- ---- what the activities tell

-- The festival's days are dates. What he has drawn on them belongs to one opening of the server: each evening on which it
-- is started is the festival's first day again.
local function drawnDates(state)
  local opening = serverDay() - dayOfServer()
  if state.opening ~= opening then state.opening, state.drawnDates = opening, {} end
  return state.drawnDates
end

local function datesOf(state)
  local firstDay = tonumber(tables.activities_function[SIGN_IN].start_end_time[1]) // 100
  local today, drawn, days = dayOfServer() - firstDay + 1, drawnDates(state), {}
  for i, day in ipairs(tables.login_week[1].day) do
    days[i] = drawn[day] and DRAWN or day < today and MISSED or day == today and DUE or UNDER_WAY
  end
  return days
end

-- The festival's days, and the first seven of a character.
local function daysOf(state, week)
  if week == 1 then return datesOf(state) end
  state.week = state.week or { UNDER_WAY, UNDER_WAY, UNDER_WAY, UNDER_WAY, UNDER_WAY, UNDER_WAY, UNDER_WAY }
  return state.week
end

function on.newDay(player)
  local state = stateOf(player)
  state.turns, state.boardsTaken = turnsADay, 0
  local days, next = daysOf(state, 2), 1
  while days[next] and days[next] ~= UNDER_WAY do next = next + 1 end
  if days[next] then days[next] = DUE end
end

local function signIn(state, week)
  local days = {}
  for day, status in ipairs(daysOf(state, week)) do days[day] = { day = day, status = status } end
  return { activity_id = week == 1 and SIGN_IN or SEVEN_DAYS, dayLoginData = { { login_id = week, dayLogin = days } } }
end

local function deeds(state)
  local goals = {}
  for id, goal in ipairs(tables.event_activities) do
    local event, wanted = goal.event:match("(%d+):(%d+)")
    local done = math.min(state.deeds[tonumber(event)] or 0, tonumber(wanted))
    goals[id] = { event_activity_id = id, process = { { target_id = tonumber(event), target_num = done } },
                  status = state.drawnDeeds[id] and DRAWN or done >= tonumber(wanted) and DUE or UNDER_WAY }
  end
  return { activity_id = DEEDS, eventActivityData = goals }
end

local function groupOf(state, id)
  local group = state.islands[id]
  return { map_group = id, state = group.state, sub_maps = group.maps }
end

local function islands(state)
  local groups = {}
  for id in ipairs(state.islands) do groups[id] = groupOf(state, id) end
  return { avctivity_id = ISLANDS, groups = groups }
end

local function swaps(state)
  local goods = {}
  for id in ipairs(tables.activities_exchange) do
    goods[id] = { act_exchange_id = id, person_buy_num = state.swaps[id] or 0 }
  end
  return { activity_id = SWAPS, actExchangeData = goods }
end

-- Some turns are free each day. Topping up brings others, which last.
local function diamondsToppedUp(player) return player:saved("toppedUp").diamonds or 0 end
local function turnsEarned(player)
  local diamonds, most = tables.global_params[TURNS_FOR_DIAMONDS].value:match("(%d+),(%d+)")
  return math.min(diamondsToppedUp(player) // tonumber(diamonds), tonumber(most))
end
local function turnsLeft(player)
  local state = stateOf(player)
  return state.turns + turnsEarned(player) - (state.earnedTurnsUsed or 0)
end

local function wheel(player)
  return { activity_id = WHEEL, luckLotteryData = { { luck_lottery_id = 1, total_domain = diamondsToppedUp(player),
                                                      remainder_num = turnsLeft(player) } } }
end

-- A new board is free at each full hour, so many times a day. Gives how many of them are left, and how many have come.
local function freeBoards(state)
  local come = math.min(serverHour() + 1, tonumber(tables.global_params[MOST_FREE_BOARDS].value))
  return math.max(come - (state.boardsTaken or 0), 0), come
end

local function eggs(state)
  local left, come = freeBoards(state)
  return { activity_id = EGGS, egg_infos = state.eggs, total_open_num = state.opened, leave_free_num = left,
           today_free_num = come, stage_reward = state.stages }
end

local function sale(state)
  local goods = {}
  for id, row in ipairs(tables.flash_sell) do
    local bought = state.bought[id] or 0
    goods[id] = { flash_sale_id = id, server_remainder_num = row.num - bought, person_buy_num = bought }
  end
  return { activity_id = SALE, flashSaleData = goods }
end

function activities.ACTION_ACTIVITY_OPEN_WORLD_LEVEL_INFO_REQ()
  local levels = {}
  for id in ipairs(tables.activities_function) do levels[id] = { activity_id = id, world_level = 1 } end
  return PbActivityWorldLevelList { activityWorldLevel = levels }
end

function activities.ACTION_ACTIVITY_ALL_REQ(player)
  local state = stateOf(player)
  return PbActivitiesInfo {
    dayLoginInfo = { signIn(state, 1), signIn(state, 2) }, flashSaleInfo = { sale(state) }, actExchangeInfo = { swaps(state) },
    openRankInfo = goalsOf(player, 2), magicrollInfo = goalsOf(player, 3), openChargeInfo = goalsOf(player, 4),
    dailyChargeInfo = goalsOf(player, 5), dailyAccChargeInfo = goalsOf(player, 6), actBuildGuildInfo = goalsOf(player, 8),
    actHegemonyInfo = goalsOf(player, 9), actPrefMarryInfo = goalsOf(player, 10), actCollectInfo = { setsOf(player) },
    cloudBuyInfo = { sharesOf(player) }, luckyShopInfo = { bargainsOf(player) },
  }
end

function activities.ACTION_ACTIVITY_ALL_REQ2(player)
  local state = stateOf(player)
  return PbActivitiesInfo2 {
    luckLotteryInfo = { wheel(player) }, luckyEggInfo = { eggs(state) }, eventActivityInfo = { deeds(state) },
    exploreMapInfo = { islands(state) }, onlineLotteryInfo = { drawsOf(player) }, hotRewardInfo = goalsOf(player, 25),
    hotEventInfo = { hotEventsOf(player) },
  }
end

-- ---- signing in, and deeds

local function drawDay(player, _, week, day)
  local state = stateOf(player)
  if daysOf(state, week)[day] ~= DUE then refuse(NOT_DUE) end
  if week == 1 then drawnDates(state)[day] = true else state.week[day] = DRAWN end
  giveReward(player, tables.login_week[week].rewards[day])
  return PbDayLoginInfo(signIn(state, week))
end
activities.ACTION_ACTIVITY_AWARD_LIMIT_LOGIN_REQ = drawDay
activities.ACTION_ACTIVITY_AWARD_DAY_LOGIN_REQ = drawDay

-- How often he has done what this event asks for.
function timesDone(player, event) return stateOf(player).deeds[event] or 0 end

local function tellDeeds(player)
  activities.tell(player, "ACTION_ACTIVITY_UPDATE_EVENT_ACTIVITY_RESP", PbEventActivityInfo(deeds(stateOf(player))))
  tellGoals(player, ROLLS)
end

-- A condition names the monster, or the boss that it is.
function on.killed(player, monster)
  if not player then return end
  local met = { ["1"] = monster.monster_id, ["34"] = monster.boss and monster.boss.id }
  local hasDone = false
  for id, event in pairs(tables.event_cnds) do
    local type, value = event.conds:match("(%d+)=(%d+)")
    if id > 4500 and event.atom_id == SLAIN and met[type] == tonumber(value) then
      stateOf(player).deeds[id] = timesDone(player, id) + 1
      hasDone = true
    end
  end
  if hasDone then tellDeeds(player) end
end

-- For journeys: he has done it so many times.
function command.deeds(player, event, times)
  stateOf(player).deeds[event] = times
  tellDeeds(player)
end

function activities.ACTION_ACTIVITY_AWARD_EVENT_ACTIVITY_REQ(player, _, id)
  local state = stateOf(player)
  if deeds(state).eventActivityData[id].status ~= DUE then refuse(NOT_DUE) end
  state.drawnDeeds[id] = true
  giveReward(player, tables.event_activities[id].reward[1])
  return PbEventActivityInfo(deeds(state))
end

-- ---- the islands: when all of a group are explored, the next one opens

-- Each island once: it brings more than it costs.
function activities.ACTION_ACTIVITY_EXPLORE_MAP_REQ(player, _, groupId, mapId)
  local state, map = stateOf(player), tables.explore_map[mapId]
  local group = state.islands[groupId] or refuse(NOT_DUE)
  if not has(tables.explore_map_group[groupId].second_map, mapId) then refuse(NOT_DUE) end
  if has(group.maps, mapId) then refuse(KNOWN_ISLAND) end
  spendOrBuy(player, map.cost[1][1], map.cost[2][1])
  table.insert(group.maps, mapId)
  if #group.maps == #tables.explore_map_group[groupId].second_map and group.state == EXPLORABLE then
    group.state = EXPLORED
    if tables.explore_map_group[groupId + 1] then state.islands[groupId + 1] = { state = EXPLORABLE, maps = {} } end
  end
  giveReward(player, map.reward[1])
  return PbExploreMapResp { avctivity_id = ISLANDS, group = groupOf(state, groupId), map_id = mapId }
end

function activities.ACTION_ACTIVITY_EXPLORE_MAP_REWARD_REQ(player, _, groupId)
  local group = stateOf(player).islands[groupId]
  if not group or group.state ~= EXPLORED then refuse(NOT_DUE) end
  group.state = REWARDED
  giveReward(player, tables.explore_map_group[groupId].reward[1])
  return PbGetMapGroupRewardResp { avctivity_id = ISLANDS, group_id = groupId }
end

function activities.ACTION_ACTIVITY_EXPLORE_MAP_HISTORY_REQ()
  return PbExploreMapHistoryResp { avctivity_id = ISLANDS, his_info = {
    { name = "Mira", item_id = 104, item_num = 1 }, { name = "Old Tom", item_id = 4502, item_num = 3 } } }
end

-- ---- trades

function activities.ACTION_ACTIVITY_BUY_EXCHANGE_REQ(player, _, id, count)
  local state, row = stateOf(player), tables.activities_exchange[id]
  if row.limit and (state.swaps[id] or 0) + count > row.limit then refuse(SOLD_OUT) end
  spend(player, row.cost, row.cost_value * count)
  state.swaps[id] = (state.swaps[id] or 0) + count
  give(player, at(row.item_id, player.entity.vocation), count)
  return PbActExchangeInfo(swaps(state))
end

function activities.ACTION_ACTIVITY_BUY_FLASH_SALE_REQ(player, _, id)
  local state, row = stateOf(player), tables.flash_sell[id]
  if (state.bought[id] or 0) >= (row.personal_buy_limit or row.num) then refuse(SOLD_OUT) end
  if row.type == FOR_DIAMONDS then spend(player, DIAMONDS, row.price) else spendDiamonds(player, row.price) end
  state.bought[id] = (state.bought[id] or 0) + 1
  give(player, at(row.item_id, player.entity.vocation), 1)
  return PbFlashSaleInfo(sale(state))
end

-- ---- draws

-- Each draw has its prizes in turn, and goes on with them on the next day: in the end he wins all of them.
function drawPrize(player, draw, rewardId)
  local drawn, prizes = player:saved("drawn"), rewardOf(player.character, rewardId)
  drawn[draw] = (drawn[draw] or 0) % #prizes + 1
  return prizes[drawn[draw]]
end

-- ---- the wheel

function tellWheel(player)
  activities.tell(player, "ACTION_ACTIVITY_UPDATE_LUCK_LOTTERY_RESP", PbLuckLotteryInfo(wheel(player)))
end

local function useTurn(state)
  if state.turns > 0 then
    state.turns = state.turns - 1
  else
    state.earnedTurnsUsed = (state.earnedTurnsUsed or 0) + 1
  end
end

function activities.ACTION_ACTIVITY_AWARD_LUCK_LOTTERY_REQ(player)
  if turnsLeft(player) < 1 then refuse(NOT_DUE) end
  useTurn(stateOf(player))
  local prize = drawPrize(player, "wheel", tables.luck_lottery_rate[1].item_reward_id)
  award(player, { prize }, WHEEL_STOPS)
  tellWheel(player)
  return PbItem(prize)
end

-- The client isn't told: it draws once more, and is refused.
function command.loseTurns(player)
  local state = stateOf(player)
  state.turns, state.earnedTurnsUsed = 0, turnsEarned(player)
end

function activities.ACTION_ACTIVITY_GET_LUCK_LOTTERY_INFO_REQ()
  return PbLuckLotteryRecordInfo { activity_id = WHEEL, luckLotteryRecord = {
    { name = "Mira", item_id = 104, num = 1 }, { name = "Old Tom", item_id = 4501, num = 5 } } }
end

-- ---- the eggs

local function open(player, state, egg)
  local prize = drawPrize(player, "egg" .. egg.type, tables.egg_lottery[1].reward[2][egg.type][1])
  egg.is_open, egg.item_id, egg.item_num = 1, prize.item_id, prize.item_cnt
  state.opened = state.opened + 1
  give(player, egg.item_id, egg.item_num)
  activities.tell(player, "ACTION_ACTIVITY_OPEN_LUCK_EGG_REQ", PbLEOpenEggBackResp {
    activity_id = EGGS, egg_index = egg.index, item_id = egg.item_id, item_num = egg.item_num, count = state.opened })
end

local function isEmpty(board)
  for _, egg in ipairs(board) do
    if egg.is_open == 0 then return false end
  end
  return true
end

local function renewBoard(state)
  state.eggs = newBoard()
  return PbLEFreshEggBackResp { activity_id = EGGS, leave_num = (freeBoards(state)), egg_infos = state.eggs }
end

-- His client counts the seconds. He may take another board before.
local function replaceSoon(player, board)
  player.entity:after(tonumber(tables.global_params[NEW_EGGS_AFTER].value), function()
    local state = stateOf(player)
    if state.eggs == board then activities.tell(player, "ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ", renewBoard(state)) end
  end)
end

function on.play(player)
  local state = stateOf(player)
  if isEmpty(state.eggs) then state.eggs = newBoard() end
end

function on.start()
  local hour = serverHour()
  every(1, function()
    if hour == serverHour() then return end
    hour = serverHour()
    for _, player in ipairs(playing()) do
      local left, come = freeBoards(stateOf(player))
      activities.tell(player, "ACTION_ACTIVITY_NOTICE_FREE_NUM",
                      PbLEFreeTimesResp { activity_id = EGGS, leave_free_num = left, today_free_num = come })
    end
  end)
end

function activities.ACTION_ACTIVITY_OPEN_LUCK_EGG_REQ(player, _, index)
  local state, chosen = stateOf(player), {}
  for _, egg in ipairs(state.eggs) do
    if egg.is_open == 0 and (index == 0 or egg.index == index) then table.insert(chosen, egg) end
  end
  if #chosen == 0 then refuse(NOT_DUE) end
  spend(player, HAMMER, #chosen)
  for _, egg in ipairs(chosen) do open(player, state, egg) end
  if isEmpty(state.eggs) then replaceSoon(player, state.eggs) end
  return false
end

function activities.ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ(player, _, isFree)
  local state, price = stateOf(player), tables.egg_lottery[1].refresh_price
  if isFree == 1 and freeBoards(state) > 0 then
    state.boardsTaken = (state.boardsTaken or 0) + 1
  else
    spend(player, price[1][1], price[2][1])
  end
  return renewBoard(state)
end

function activities.ACTION_ACTIVITY_GET_STAGE_REWARD_REQ(player, _, hits)
  local state, stages = stateOf(player), tables.egg_lottery[1].target_reward
  if has(state.stages, hits) then refuse(NOT_DUE) end
  for i, needed in ipairs(stages[1]) do
    if needed == hits and state.opened >= hits then
      table.insert(state.stages, hits)
      giveReward(player, stages[2][i])
      return PbLEGetStageResp { activity_id = EGGS, stage_reward = state.stages }
    end
  end
  refuse(NOT_DUE)
end

function activities.ACTION_ACTIVITY_GET_HISTORY_REQ()
  return PbLERewardHistoryBackResp { activity_id = EGGS, noticeInfos = {
    { notice_id = FIND, name = "Mira", notice_para = { 104, 1 } }, { notice_id = FIND, name = "Old Tom", notice_para = { 101, 2 } } } }
end

-- ---- fireworks

function on.use(player, itemId, count)
  if itemId ~= FIREWORK then return end
  local state, prizes = stateOf(player), {}
  state.fireworks = state.fireworks or {}
  for i = 1, count do
    local prize = drawPrize(player, "fireworks", tables.item_common[FIREWORK].use_effect[12])
    prizes[i] = prize
    table.insert(state.fireworks, { avatar_name_bytes = player.entity.name, item_id = prize.item_id,
                                    item_count = prize.item_cnt })
  end
  award(player, prizes)
end

function fireworks.ACTION_FIREWORK_QUERY_BOARD(player)
  local wins = { { avatar_name_bytes = "Mira", item_id = 104, item_count = 1 } }
  for _, win in ipairs(stateOf(player).fireworks or {}) do table.insert(wins, win) end
  return PbFireworkBoardList { boards = wins }
end
