-- The day's activities: progress, vitality and its boxes, the week, and rewards to find back. What an activity is stands
-- in the table daily. Progress comes from other files: done(player, dailyId).

local daily = actions("daily_req", "DailyResp")

local LOCKED, READY, CLAIMED = 1, 2, 3
local TODAY, TIMED = 1, 2  -- the pages
local EVERY_DAY = 0
local boxes = { { at = 10, reward = 541 }, { at = 30, reward = 542 }, { at = 60, reward = 543 }, { at = 100, reward = 544 },
                { at = 180, reward = 546 } }
local NOT_READY, TOP_LEVEL = 5402, 5102
local bounty, MARKET_WATCH = 2, 4  -- rows of the table daily
local hunts = { 1, 3 }

local function levelIn(state) return math.min(state.level or 1, #tables.daily_vitality_level) end

local function stateOf(player)
  local state = player:saved("daily")
  state.counts, state.claimed = state.counts or {}, state.claimed or {}
  state.vitality, state.exp, state.level = state.vitality or 0, state.exp or 0, levelIn(state)
  state.missed = state.missed or {}
  return state
end

-- What he has left undone can be found back for a day.
function on.newDay(player, lastDay)
  local state = stateOf(player)
  local undone = tables.daily[bounty].base_chance - (state.counts[bounty] or 0)
  state.missed = { [bounty] = lastDay and undone > 0 and { base = undone, extra = 1 } or nil }
  state.counts, state.claimed, state.vitality = {}, {}, 0
end

local function progressOf(player, id)
  local row, count = tables.daily[id], stateOf(player).counts[id] or 0
  return { type = row.type, daily_id = id, process = count, vitality = count * (row.activie_reward or 0) }
end

local function boxOf(player, i)
  local state = stateOf(player)
  local status = state.claimed[i] and CLAIMED or state.vitality >= boxes[i].at and READY or LOCKED
  return { id = i, status = status, reward_id = boxes[i].reward }
end

local function pageOf(player, page)
  local activities, rewards = {}, {}
  for id = 1, 99 do
    if tables.daily[id] and tables.daily[id].type == page then table.insert(activities, progressOf(player, id)) end
  end
  for i = 1, #boxes do rewards[i] = boxOf(player, i) end
  return PbDailyBaseInfo { type = page, dailyActivityData = activities, dailyRewardData = rewards,
                           total_vitality = stateOf(player).vitality }
end
daily.ACTION_DAILY_BASE_REQ = pageOf

-- What is left to do today lights the entry's red dot.
local function tellToday(player) daily.tell(player, "ACTION_DAILY_BASE_REQ", pageOf(player, TODAY)) end
on.play, on.midnight = tellToday, tellToday

-- The day's vitality opens its boxes, and adds up to the next level.
local function addVitality(state, value) state.vitality, state.exp = state.vitality + value, state.exp + value end

function done(player, id)
  local state, row = stateOf(player), tables.daily[id]
  state.counts[id] = (state.counts[id] or 0) + 1
  if state.counts[id] > (row.base_chance or 1) then return end
  addVitality(state, row.activie_reward or 0)
  daily.tell(player, "ACTION_DAILY_UPDATE_RESP", PbDailyActivityData(progressOf(player, id)))
end
function on.bountyDone(player) done(player, bounty) end

function daily.ACTION_DAILY_AWARD_VITALITY_REWARD_REQ(player, i)
  if boxOf(player, i).status ~= READY then refuse(NOT_READY) end
  stateOf(player).claimed[i] = true
  giveReward(player, boxes[i].reward)
  return PbDailyRewardData(boxOf(player, i))
end

-- ---- the hours, the week, and the level

-- The second at which an activity ends, while it goes on.
function endOfActivity(row)
  local weekday = (clockNow().wday + 5) % 7 + 1
  local isToday = has(row.open_weekday, EVERY_DAY) or has(row.open_weekday, weekday)
  for i, hhmm in ipairs(row.open_time) do
    local seconds = secondOfDay() - secondAt(hhmm)
    if isToday and seconds >= 0 and seconds < row.time[i] then return math.floor(now() - seconds + row.time[i]) end
  end
end

-- The hunts count each monster that falls while they go on.
function on.killed(player)
  for _, id in ipairs(player and hunts or {}) do
    if endOfActivity(tables.daily[id]) then done(player, id) end
  end
end

function on.granted(player, request)
  if player.session and request == actionId "ACTION_TRADE_BUY" then done(player, MARKET_WATCH) end
end

-- Which of the timed activities goes on; none is no answer.
function daily.ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP()
  for id, row in pairs(tables.daily) do
    if row.type == TIMED and endOfActivity(row) then return PbDailyLimitInfo { daily_id = id } end
  end
  return false
end

function daily.ACTION_DAILY_CALENDAR_REQ()
  local days = {}
  for day = 1, 7 do
    local drive = day % 2 == 0 and 3 or 0
    days[day] = { wday = day, dailyCalendar = { { id = 1, daily_id = drive }, { id = 2, daily_id = 1 }, { id = 3, daily_id = drive } } }
  end
  return PbDailyCalendarInfo { dailyCalendarData = days }
end

function on.brings(character, sum)
  addEffect(sum, tables.daily_vitality_level[levelIn(character.daily or {})].effect_id)
end

-- On the last level nothing counts: his client would call him to a next one.
local function levelOf(player)
  local state = stateOf(player)
  local hasNext = tables.daily_vitality_level[state.level + 1]
  return PbDailyAppearanceInfo { level = state.level, exp = hasNext and state.exp or 0 }
end
daily.ACTION_DAILY_APPEARANCE_REQ = levelOf
function daily.ACTION_DAILY_APPEARANCE_PROMOTE_REQ(player)
  local state = stateOf(player)
  if not tables.daily_vitality_level[state.level + 1] then refuse(TOP_LEVEL) end
  local row = tables.daily_vitality_level[state.level]
  if state.exp < row.exp then refuse(NOT_READY) end
  state.exp, state.level = state.exp - row.exp, state.level + 1
  return levelOf(player)
end

-- ---- what was missed

local FOR_GOLD, GOLD = 1, 1  -- a way to pay; an item

local function missedOf(player)
  local list = {}
  for id, left in pairs(stateOf(player).missed) do
    table.insert(list, { daily_id = id, base_time = left.base, extra_time = left.extra })
  end
  return PbRetrieveBaseInfo { retrieveData = list }
end
daily.ACTION_DAILY_RETRIEVE_BASE_REQ = missedOf

local function pay(player, way, price)
  if way == FOR_GOLD then spend(player, GOLD, price) else spendDiamonds(player, price) end
end

local function findBack(player, id, base, extra)
  local left = stateOf(player).missed[id]
  left.base, left.extra = left.base - base, left.extra - extra
  if left.base + left.extra == 0 then stateOf(player).missed[id] = nil end
  for _, gain in ipairs(rewardOf(player.character, 545)) do give(player, gain.item_id, gain.item_cnt * (base + extra)) end
end

-- The extra runs are dearer, and not for gold.
function daily.ACTION_DAILY_RETRIEVE_REWARD_REQ(player, id, way, count)
  local row, left = tables.daily[id], stateOf(player).missed[id] or refuse(NOT_READY)
  local base = math.min(count, left.base)
  local extra = count - base
  if count < 1 or extra > (way == FOR_GOLD and 0 or left.extra) then refuse(NOT_READY) end
  pay(player, way, way == FOR_GOLD and row.base_time_cost_gold * base
                   or row.base_time_cost_dia * base + row.extra_time_cost_dia * extra)
  findBack(player, id, base, extra)
  return PbRetrieveData { daily_id = id, base_time = left.base, extra_time = left.extra }
end

-- All at once, each run costs the same.
function daily.ACTION_DAILY_RETRIEVE_ALL_REQ(player, way)
  local runs, price = {}, 0
  for id, left in pairs(stateOf(player).missed) do
    local row, extra = tables.daily[id], way == FOR_GOLD and 0 or left.extra
    runs[id] = { base = left.base, extra = extra }
    price = price + (way == FOR_GOLD and row.base_time_cost_gold or row.base_time_cost_dia) * (left.base + extra)
  end
  pay(player, way, price)
  for id, run in pairs(runs) do findBack(player, id, run.base, run.extra) end
  return missedOf(player)
end

function command.vitality(player, value) addVitality(stateOf(player), value) end

-- ---- the time away

local mission = actions("mission_action_req", "OnMissionResp")

-- With cards for it his hero fights on alone, and comes a hundredth nearer to the next level in each minute.
local function fightOn(player)
  local hero = player.entity
  local minutes = math.min(math.floor((now() - lastSeen(player.character)) / 60), hero.hang_up_time or 0)
  if minutes < 1 then return end
  local level, experience = hero.level, minutes * tables.avatar_level[hero.level].exp_standard // 10000
  hero.hang_up_time = hero.hang_up_time - minutes
  gainExperience(player, experience)
  hero.hangup_exp = (hero.hangup_exp or 0) + experience  -- for the leaderboard
  player.away = { used_time = minutes, leave_time = hero.hang_up_time, old_level = level, new_level = hero.level,
                  total_exp = experience, get_back = 0, back_exp = 0, all_items = {} }
  hero:after(3, function() mission.tell(player, "ACTION_MISSION_HANG_UP_GET_RESP", PbhangUpGetResp(player.away)) end)
end
function on.play(player) fightOn(player) end

-- As after so many minutes offline.
function command.comeBack(player, minutes, recoverable)
  player.away = { used_time = minutes, leave_time = 120, old_level = player.entity.level, new_level = player.entity.level,
                  total_exp = minutes * 30, get_back = recoverable, back_exp = recoverable * 500,
                  all_items = { { item_id = 101, item_count = 2 }, { item_id = 7, item_count = 3 } } }
  mission.tell(player, "ACTION_MISSION_HANG_UP_GET_RESP", PbhangUpGetResp(player.away))
end

function mission.ACTION_MISSION_HANG_UP_GET_BACK_EXP(player, all)
  local away = player.away or refuse(NOT_READY)
  away.recoveries = (away.recoveries or 0) + 1
  away.get_back = all == 1 and 0 or math.max(0, away.get_back - 1)
  return PbHangUpGetBackResp { old_level = away.old_level, new_level = away.new_level, total_exp = away.recoveries * 500,
                               get_back = away.get_back }
end
function mission.ACTION_MISSION_LEAVE_HANG_UP_GET_BACK(player) player.away = nil return false end
