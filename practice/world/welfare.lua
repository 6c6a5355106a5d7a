-- The welfare hall, and the treasure hunt. What a character has drawn is kept in "welfare".

local welfare = actions("welfare_req", "WelfareResp")
local blessings = actions("bless_action_req", "OnBlessResp")
local phones = actions("bind_mobile_action_req", "OnBindMobileResp")
local hunts = actions("lottery_req", "OnLotteryResp")
local items = actions("item_action_req", "OnItemResp")

local DUE, DRAWN, SIGNED = 2, 3, 2
local NOT_DUE, DIAMONDS, GOLD_KIND = 4601, 2, 1
local TREASURES, LOTTERY = 7, 100055  -- the bag of the hunt's prizes; the reason of their gain
local codes = { WELCOME = 4603, MEADOW = 4604 }

-- Seconds until the next free one.
local BLESSING_PAUSE, DRAW_PAUSE = 60, 3600

local function stateOf(player)
  local state = player:saved("welfare", { levels = {}, days = {}, months = {}, blessings = { 0, 0 }, freeFrom = 0,
                                           codes = {}, draws = 0, luck = 0, freeDraw = 0 })
  state.freeBlessings = state.freeBlessings or 0
  -- A clock that was ahead makes nobody wait for longer.
  state.freeFrom = math.min(state.freeFrom, math.floor(now()) + BLESSING_PAUSE)
  state.freeDraw = math.min(state.freeDraw, now() + DRAW_PAUSE)
  return state
end

local function monthOf(day) return os.date("!%Y-%m", day * 86400) end

-- Each month has a calendar of its own. The last one is kept: the clock may only have been ahead.
local function turnCalendar(player, lastMonth, month)
  local state, calendars = stateOf(player), player:saved("calendars")
  calendars[lastMonth] = { days = state.days, months = state.months }
  local next = calendars[month] or { days = {}, months = {} }
  state.days, state.months = next.days, next.months
end

function on.newDay(player, lastDay)
  local state = stateOf(player)
  state.blessings, state.freeBlessings = { 0, 0 }, 0
  local lastMonth, month = monthOf(lastDay or serverDay()), monthOf(serverDay())
  if lastMonth ~= month then turnCalendar(player, lastMonth, month) end
end

-- ---- levels and days

local function levels(player)
  local list, drawn = {}, stateOf(player).levels
  for id, row in ipairs(tables.level_rewards) do
    local level = tonumber(tables.event_cnds[row.event].conds:match("=(%d+)"))
    local isDue = player.entity.level >= level and giftsLeft("level_rewards", id) ~= 0
    list[id] = { id = id, status = drawn[id] and DRAWN or isDue and DUE or 1 }
  end
  return list
end

local function levelRewards(player) return PbWelfareLevelRewardList { levelRewardInfo = levels(player) } end
welfare.ACTION_WELFARE_LEVEL_REWARD_REQ = levelRewards
local function tellLevelRewards(player)
  welfare.tell(player, "ACTION_WELFARE_LEVEL_REWARD_REFRESH_RESP", levelRewards(player))
end
on.levelled = tellLevelRewards

local function levelGiftsLeft()
  local numbers = {}
  for id in ipairs(tables.level_rewards) do
    local left = giftsLeft("level_rewards", id)
    if left then table.insert(numbers, { id = id, num = left }) end
  end
  return PbWelfareLevelNumInfoList { levelNumInfo = numbers }
end
welfare.ACTION_WELFARE_LEVEL_NUM_REQ = levelGiftsLeft

function welfare.ACTION_WELFARE_AWARD_LEVEL_REWARD_REQ(player, id)
  if levels(player)[id].status ~= DUE then refuse(NOT_DUE) end
  stateOf(player).levels[id] = true
  takeGift("level_rewards", id)
  giveReward(player, tables.level_rewards[id].rewards)
  for _, other in ipairs(playing()) do
    welfare.tell(other, "ACTION_WELFARE_LEVEL_NUM_REQ", levelGiftsLeft())
    if giftsLeft("level_rewards", id) == 0 then tellLevelRewards(other) end
  end
  return levelRewards(player)
end

local function today() return clockNow().day end

function command.today() return today() end

local function month(player)
  local state, days, counts = stateOf(player), {}, {}
  for _, day in ipairs(state.days) do table.insert(days, { day = day, status = SIGNED }) end
  for _, count in ipairs(state.months) do table.insert(counts, { day = count, status = SIGNED }) end
  return PbWelfareSignInList { day = #state.days, PbDaySignInInfo = days, PbMonthSignInInfo = counts }
end

welfare.ACTION_WELFARE_SIGN_IN_REQ = month

local function addOnce(list, value)
  if has(list, value) then refuse(NOT_DUE) end
  table.insert(list, value)
end

function welfare.ACTION_WELFARE_SIGN_IN_DAY_REWARD_REQ(player)
  addOnce(stateOf(player).days, today())
  local item = tables.sign_in_month[today()].day_rewards
  award(player, { { item_id = item[1][1], item_cnt = item[2][1] } })
  return month(player)
end

function welfare.ACTION_WELFARE_SIGN_IN_MONTH_REWARD_REQ(player, count)
  local row = tables.sign_in_month[count]
  if not (row and row.accumulate_rewards) or #stateOf(player).days < count then refuse(NOT_DUE) end
  addOnce(stateOf(player).months, count)
  giveReward(player, row.accumulate_rewards)
  return month(player)
end

-- ---- blessings: the second is a good one, the third a great one, and so on

local freeBlessingsADay = 2

-- VIP rights bring more of them.
local function blessingsADay(player, kind)
  local limits = tables.vip_sys[7]["vip_" .. (player.entity.vip_right_level or 0)]
  return tonumber(limits:match(kind .. ":(%d+)"))
end

-- When the next free one comes: after those of a day, at midnight.
local function nextFreeBlessing(player)
  local state = stateOf(player)
  local isLeft = state.freeBlessings < freeBlessingsADay and state.blessings[GOLD_KIND] < blessingsADay(player, GOLD_KIND)
  return isLeft and state.freeFrom or 86400 * (serverDay() + 1) - secondsEast
end

local function blessed(player)
  local state, kinds = stateOf(player), {}
  for kind, times in ipairs(state.blessings) do
    kinds[kind] = { bless_type = kind, less_times = times, free_times = kind == GOLD_KIND and state.freeBlessings or 0,
                    free_time_cd = kind == GOLD_KIND and nextFreeBlessing(player) or 0 }
  end
  return PbDailyBless { bless_datas = kinds }
end

blessings.ACTION_DAILY_BLESS_INFO_REQ = blessed
local function tellBlessings(player) blessings.tell(player, "ACTION_DAILY_BLESS_INFO_REQ", blessed(player)) end
on.vipRaised = tellBlessings

function blessings.ACTION_DAILY_BLESS_OPTION_REQ(player, kind, isFree)
  local state, row = stateOf(player), tables.bless_data[1]
  local times = state.blessings[kind]
  if times >= blessingsADay(player, kind) then refuse(NOT_DUE) end
  if isFree == 1 then
    if kind ~= GOLD_KIND or now() < state.freeFrom or state.freeBlessings >= freeBlessingsADay then refuse(NOT_DUE) end
    state.freeFrom, state.freeBlessings = math.floor(now()) + BLESSING_PAUSE, state.freeBlessings + 1
  else
    local price = (kind == GOLD_KIND and row.gold_bless_price or row.exp_bless_price)[2][times + 1] or refuse(NOT_DUE)
    spend(player, DIAMONDS, price)
  end
  state.blessings[kind] = times + 1
  local outcome = times % 3 + 1
  local factor = (kind == GOLD_KIND and row.gold_bless_critical_strike or row.exp_bless_critical_strike)[outcome]
  local gift = rewardOf(player.character, row.bless_reward[2][kind])[1]
  award(player, { { item_id = gift.item_id, item_cnt = math.floor(gift.item_cnt * factor) } })
  tellBlessings(player)
  return PbCriticalData { critial_type = outcome }
end

-- ---- the login's hot notices: `mark` stands for their text, and each text is rewarded once

local ASK, DRAW = 5360, 5361
local TO_DRAW, WAS_DRAWN = 1, 2

function on.announcement_req(player, action, arguments)
  local state, mark = stateOf(player), arguments[1]
  state.marks = state.marks or { [state.hasRead or ""] = true }  -- an earlier version kept the last one
  if action == DRAW and not state.marks[mark] then
    state.marks[mark] = true
    giveReward(player, 4604)
  end
  if action == ASK or action == DRAW then
    player:call("OnAnnouncementResp", action, 0, state.marks[mark] and WAS_DRAWN or TO_DRAW)
  end
end

-- ---- codes and phones

local OK, NO_SUCH_CODE, USED = 0, 2, 3

function on.new_active_code_req(player, _, arguments)
  local code = arguments[1]:upper()
  local used, gift = stateOf(player).codes, codes[code]
  local result = not gift and NO_SUCH_CODE or used[code] and USED or OK
  if result == OK then
    used[code] = true
    giveReward(player, gift)
  end
  player:call("OnActiveCodeResp", result, code)
end

local function phone(player)
  local number = stateOf(player).phone
  return PbBindMobileInfo { mobile_id = tonumber(number or 0), can_bind = number and 0 or 1, reward_num = 1 }
end

phones.ACTION_GET_BIND_MOBILE_INFO = phone

-- No phone rings here: a box tells the code, which is always the same.
local CODE, CODE_COMES, WRONG_CODE = "1234", 4602, 4603

function phones.ACTION_GET_VERIFICATION_CODE(player, number)
  stateOf(player).askedFor = number
  player:call("SysInfoResp", CODE_COMES, { CODE })
  return false
end

function phones.ACTION_BIND_MOBILE(player, code)
  local state = stateOf(player)
  if state.phone then refuse(NOT_DUE) end
  if code ~= CODE or not state.askedFor then refuse(WRONG_CODE) end
  state.phone = state.askedFor
  giveReward(player, 4603)
  phones.tell(player, "ACTION_GET_BIND_MOBILE_INFO", phone(player))
  return false
end

-- ---- the treasure hunt, whose prizes come in turn

local function hunt(player)
  local state = stateOf(player)
  local wait = math.floor(state.freeDraw - now())
  return { lottery_id = 1, run_count = state.draws, lucky_value = state.luck, free_time = wait > 0 and wait or -1 }
end

function hunts.ACTION_LOTTERY_QUERY(player) return PbLotteryList { lotterys = { hunt(player) } } end

function hunts.ACTION_LOTTERY_QUERY_BOARD()
  return PbLotteryBoardList { boards = { { lottery_id = 1, item_id = 104, avatar_name_bytes = "Mira" } } }
end

-- The great ones join the others when his luck is at its best.
local function prizesFor(player, state, row)
  local prizes = rewardOf(player.character, row.reward)
  if state.luck < row.lucky_point then return prizes end
  local great = rewardOf(player.character, row.magic_pool_item[2][1])
  return table.move(great, 1, #great, #prizes + 1, prizes)
end

-- What each draw brings beside its prize, and each key that he buys.
local function giveExtra(player, row, times)
  award(player, { { item_id = row.score[1][1], item_cnt = row.score[2][1] * times } })
end

function on.bought(player, itemId, count)
  local row = tables.lottery_type[1]
  if itemId == row.item_id then giveExtra(player, row, count) end
end

function hunts.ACTION_LOTTERY_RUN(player, _, count, isFree)
  local state, row = stateOf(player), tables.lottery_type[1]
  if isFree == 1 then
    if now() < state.freeDraw or count ~= 1 then refuse(NOT_DUE) end
    state.freeDraw = now() + DRAW_PAUSE
  else
    spendOrBuy(player, row.item_id, at(row.item_num, count) or refuse(NOT_DUE))
  end
  local pool, prizes = prizesFor(player, state, row), {}
  for i = 1, count do
    prizes[i] = pool[(state.draws + i) % #pool + 1]
    give(player, prizes[i].item_id, prizes[i].item_cnt, TREASURES)
  end
  state.draws, state.luck = state.draws + count, math.min(state.luck + 2 * count, row.lucky_point)
  player.entity.lottery_money = (player.entity.lottery_money or 0) + count
  items.tell(player, "ACTION_ADD_ITEMS_NOTICE", PbItemNotice { reason = LOTTERY, rwd_items = prizes })
  giveExtra(player, row, count)
  return PbLotteryInfo(hunt(player))
end
