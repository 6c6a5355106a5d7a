-- The activities that reward goals: topping up, races, rolls, guilds and weddings. Which activity has which goals stands in
-- activities_function.
--   tellGoals(player, type)    how far he is in all activities of a type

local activities = actions("activity_req", "ActivityResp")
local UNDER_WAY, DUE, DRAWN = 1, 2, 3
local NOT_DUE, LEADER = 4501, 1
local RACES, OPEN_CHARGE, DAILY_CHARGE, CHARGED_DAYS = 2, 4, 5, 6  -- types of activities; the last ones: topping up
local RACE_OF_LEVELS = 27  -- an activity
local COUPLES = { "Mira and Tom", "Brenna and Corwin", "Isolde and Jorund", "Dagny and Aldric" }

local function toppedUp(player) return player:saved("toppedUp", { diamonds = 0, days = 0 }) end
local function byDiamonds(player, row) return toppedUp(player).diamonds, row.diamond_value end
local function byDiamondsToday(player, row) return toppedUp(player).today, row.diamond_value end
local function byDays(player, row) return toppedUp(player).days, tonumber(row.event:match(":(%d+)")) end
local function byPoints(player, row) return hotPointsOf(player), row.cost[2][1] end

-- The least and the most that an event allows: "901=4,10".
local function numbersOf(event)
  local least, most = tables.event_cnds[tonumber(event:match("%d+"))].conds:match("=(%d+),?(%d*)")
  return tonumber(least), tonumber(most)
end

local function isAmong(value, event)
  local least, most = numbersOf(event)
  return value and value >= least and value <= most and 1 or 0, 1
end

local LEVELS, PETS = 1, 3  -- races: rows of rank_activities_list

-- That of the levels ends each evening, and pays until midnight.
local function hasEnded(race)
  return race == PETS or secondOfDay() >= secondAt(tables.rank_activities_list[race].reward_time[2][1])
end

-- When the race has ended, the level counts that he had then, or when he came later.
local function levelInRace(player)
  if not hasEnded(LEVELS) then return player.entity.level end
  local settled = player:saved("races")
  if settled.day ~= serverDay() then settled.day, settled.level = serverDay(), player.entity.level end
  return settled.level
end

-- Who leads them beside him, and where he is. What ended before he came knows him not.
local races = {
  [LEVELS] = { best = 59, score = levelInRace },
  [PETS] = { best = 39, score = function(player) return petLevel(player) end },
}
local rivals = { "Mira", "Old Tom", "Brenna", "Corwin", "Isolde" }

local function placeIn(player, type)
  local race = races[type]
  if type == PETS then return player:saved("races")[type] end
  return math.min(math.max(race.best - race.score(player), 0), #rivals) + 1
end

-- The first places of a race that has ended can be drawn.
local function byPlace(player, row)
  return isAmong(hasEnded(row.rank_type) and placeIn(player, row.rank_type), row.event)
end

-- The events of a goal that he has met, and how many it has.
local function processOf(player, row)
  local met, events = {}, 0
  for event, times in row.event:gmatch("(%d+):(%d+)") do
    local id, wanted = tonumber(event), tonumber(times)
    if timesDone(player, id) >= wanted then table.insert(met, { target_id = id, target_num = wanted }) end
    events = events + 1
  end
  return met, events
end

local function byDeeds(player, row)
  local met, events = processOf(player, row)
  return #met, events
end

local function byMembers(player, row)
  local members = 0
  for _, guild in ipairs(guilds()) do
    if guild.dbid == player.entity.alliance_id and player.entity.alliance_post == LEADER then members = #guild.members end
  end
  return members, numbersOf(row.event)
end

-- The first goal is for the leader of the guild that won, the second one for its members.
local function byVictory(player, row)
  local last = memory.hegemony
  local isWinner = last and last.guild == player.entity.alliance_id
  return isWinner and (row.id == 2 or last.leader == player.character.dbid) and 1 or 0, 1
end

-- To marry, and to dance at a wedding.
local function byLove(player, row)
  local hasDone = coupleOf(player.character.dbid)
  if row.id == 2 then hasDone = player:saved("weddings").danced end
  return hasDone and 1 or 0, 1
end

-- By activities_type: the message with its list, the goals' table, the request that draws, and how far the player is.
local kinds = {
  [2] = { "PbOpenRankInfo", list = "openRankData", key = "rank_id", table = "rank_activities", draw = "RANK",
          progress = byPlace },
  [3] = { "PbMagicrollInfo", list = "magicrollData", key = "magicroll_id", table = "magicroll_activities",
          draw = "MAGICROLL", progress = byDeeds },
  [4] = { "PbOpenChargeInfo", list = "openChargeData", key = "open_charge_id", table = "open_server_accumulate_charge",
          draw = "ACCUMULATE_CHARGE", progress = byDiamonds },
  [5] = { "PbDailyChargeInfo", list = "dailyChargeData", key = "daily_charge_id", table = "charge_everyday",
          draw = "DAILY_CHARGE", progress = byDiamondsToday },
  [6] = { "PbDailyAccChargeInfo", list = "dailyAccChargeData", key = "daily_acc_charge_id", table = "accumulate_charge",
          draw = "ACC_DAILY_CHARGE", progress = byDays },
  [8] = { "PbActBuildGuildInfo", list = "actBuildGuildData", key = "act_build_guild_id", table = "activities_build_guild",
          draw = "BUILD_GUILD", progress = byMembers },
  [9] = { "PbActHegemonyInfo", list = "actHegemonyData", key = "act_hegemony_id", table = "activities_hegemony",
          draw = "HEGEMONY", progress = byVictory },
  [10] = { "PbActPrefectMarryInfo", list = "prefectMarryEvent", key = "prefect_marry_id", table = "activities_get_married",
           draw = "PREF_MARRY", progress = byLove },
  [25] = { "PbHotRewardInfo", list = "hotRewardData", key = "hot_reward_id", table = "hot_activities_reward",
           draw = "HOT_REWARD", progress = byPoints },
}

local function stateOf(player, activity, goal)
  local drawn = player:saved("goals")[activity .. ":" .. goal]
  local kind = kinds[tables.activities_function[activity].activities_type]
  local reached, wanted = kind.progress(player, tables[kind.table][goal])
  local isDue = reached >= wanted and giftsLeft(kind.table, goal) ~= 0
  return drawn and DRAWN or isDue and DUE or UNDER_WAY, reached
end

-- The chest of a whole roll is asked for as goal 0. It is due when he has drawn all goals.
local WHOLE_ROLL, CHEST = 0, 104

local function chestOf(player, activity)
  if player:saved("goals")[activity.id .. ":" .. WHOLE_ROLL] then return DRAWN end
  for _, goal in ipairs(activity.activities_id) do
    if stateOf(player, activity.id, goal) ~= DRAWN then return UNDER_WAY end
  end
  return DUE
end

local function messageOf(player, activity)
  local kind, goals = kinds[activity.activities_type], {}
  for i, goal in ipairs(activity.activities_id) do
    local status, reached = stateOf(player, activity.id, goal)
    goals[i] = { [kind.key] = goal, status = status }
    if activity.activities_type >= OPEN_CHARGE and activity.activities_type <= CHARGED_DAYS then goals[i].process = reached end
    if kind.progress == byDeeds then goals[i].process = (processOf(player, tables[kind.table][goal])) end
    if kind.draw == "BUILD_GUILD" then goals[i].server_remainder_num = giftsLeft(kind.table, goal) end
  end
  local message = { activity_id = activity.id, [kind.list] = goals }
  if kind.draw == "MAGICROLL" then message.status = chestOf(player, activity) end
  if kind.draw == "HOT_REWARD" then message.hot_point = hotPointsOf(player) end
  if kind.draw == "PREF_MARRY" then
    message.actPrefMarryData = {}
    for rank, names in ipairs(COUPLES) do message.actPrefMarryData[rank] = { rank = rank, name = names } end
  end
  return message
end

local function each(type, visit)
  local ids = {}
  for id, activity in pairs(tables.activities_function) do
    if activity.activities_type == type then table.insert(ids, id) end
  end
  table.sort(ids)
  for _, id in ipairs(ids) do visit(tables.activities_function[id]) end
end

-- What all activities of a type tell.
function goalsOf(player, type)
  local messages = {}
  each(type, function(activity) table.insert(messages, messageOf(player, activity)) end)
  return messages
end

-- Other activities have no chest, and so no status.
local function drawChest(player, activity)
  if messageOf(player, activity).status ~= DUE then refuse(NOT_DUE) end
  player:saved("goals")[activity.id .. ":" .. WHOLE_ROLL] = true
  award(player, { { item_id = CHEST, item_cnt = 1 } })
  return PbMagicrollInfo(messageOf(player, activity))
end

local function tellAll(type)
  for _, player in ipairs(playing()) do tellGoals(player, type) end
end

for type, kind in pairs(kinds) do
  activities["ACTION_ACTIVITY_AWARD_" .. kind.draw .. "_REQ"] = function(player, id, goal)
    if goal == WHOLE_ROLL then return drawChest(player, tables.activities_function[id]) end
    if stateOf(player, id, goal) ~= DUE then refuse(NOT_DUE) end
    player:saved("goals")[id .. ":" .. goal] = true
    takeGift(kind.table, goal)
    if giftsLeft(kind.table, goal) then tellAll(type) end  -- everybody sees how many that are
    local row = tables[kind.table][goal]
    local reward = row.reward or row.rewards
    if type == DAILY_CHARGE or type == CHARGED_DAYS then reward = reward[2] end
    giveReward(player, math.tointeger(reward) or reward[1])
    return _G[kind[1]](messageOf(player, tables.activities_function[id]))
  end
end

function tellGoals(player, type)
  local kind = kinds[type]
  each(type, function(activity)
    activities.tell(player, "ACTION_ACTIVITY_UPDATE_" .. kind.draw .. "_RESP",
                    _G[kind[1]](messageOf(player, activity)))
  end)
end

function on.paid(player, diamonds)
  local state = toppedUp(player)
  if state.today == 0 then state.days = state.days + 1 end
  state.diamonds, state.today = state.diamonds + diamonds, state.today + diamonds
  for type = OPEN_CHARGE, CHARGED_DAYS do tellGoals(player, type) end
  tellWheel(player)
end

function on.newDay(player)
  toppedUp(player).today = 0
  local function beginAnew(activity)
    for _, goal in ipairs(activity.activities_id) do player:saved("goals")[activity.id .. ":" .. goal] = nil end
  end
  each(DAILY_CHARGE, beginAnew)
  beginAnew(tables.activities_function[RACE_OF_LEVELS])
end

-- ---- the races

local function ownPlaces(player)
  local own = {}
  for type, race in pairs(races) do
    table.insert(own, { rank_id = type, rank = placeIn(player, type) or 0, arg = race.score(player) })
  end
  return PbOpenRankRankList { openRankRank = own }
end
activities.ACTION_ACTIVITY_RANK_RANK_REQ = ownPlaces

local function tellRaces(player)
  activities.tell(player, "ACTION_ACTIVITY_RANK_RANK_REQ", ownPlaces(player))
  tellGoals(player, RACES)
end

-- The page may lie open when the race of levels ends, and when the next one begins.
function on.midnight(player)
  player.entity:after(2, function() tellRaces(player) end)  -- his client's clock may be a little slow
end
function on.start()
  local wasOver = hasEnded(LEVELS)
  every(1, function()
    local isOver = hasEnded(LEVELS)
    if isOver and not wasOver then
      for _, player in ipairs(playing()) do tellRaces(player) end
    end
    wasOver = isOver
  end)
end

function activities.ACTION_ACTIVITY_RANK_INFO_REQ(player, race)
  local places, own = {}, placeIn(player, race)
  for i, name in ipairs(rivals) do places[i] = { name = name, arg = races[race].best - i + 1 } end
  if own then table.insert(places, own, { name = player.entity.name, arg = races[race].score(player) }) end
  for rank, one in ipairs(places) do one.rank = rank end
  return PbActivitiesRankInfo { type = race, activitiesRankData = places }
end

-- For journeys: he has come in at this place of a race that has ended.
function command.place(player, race, rank)
  player:saved("races")[race] = rank
  tellGoals(player, RACES)
end

-- ---- What others do, too, changes the page that rewards it at once

local NEW_GUILDS, VICTORIES, WEDDINGS = 8, 9, 10  -- types of activities

local function tellOfGuilds() tellAll(NEW_GUILDS) end
on.membersChanged, on.appointed, on.dissolved = tellOfGuilds, tellOfGuilds, tellOfGuilds
function on.victory() tellAll(VICTORIES) end
function on.loveChanged(player) tellGoals(player, WEDDINGS) end
