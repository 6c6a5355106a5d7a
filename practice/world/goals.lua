-- The activities that reward goals: topping up, races, guilds, weddings, days of logging in. Which activity has which goals
-- stands in activities_function. Whoever has topped up has reached what that takes; of other goals the first is reached.

local activities = actions("activity_req", "ActivityResp")
local UNDER_WAY, DUE, DRAWN = 1, 2, 3
local NOT_DUE = 4501
local HOT_POINTS, COUPLES = 60, { "Mira and Tom", "Brenna and Corwin", "Isolde and Jorund", "Dagny and Aldric" }

local function toppedUp(player) return player:saved("toppedUp", { diamonds = 0, days = 0 }) end
local function byDiamonds(player, row) return toppedUp(player).diamonds, row.diamond_value end
local function byDays(player, row) return toppedUp(player).days, tonumber(row.event:match(":(%d+)")) end
local function byPoints(_, row) return HOT_POINTS, row.cost[2][1] end

-- By activities_type: the message with its list, the goals' table, the request that draws, and how far the player is.
local kinds = {
  [2] = { "PbOpenRankInfo", list = "openRankData", key = "rank_id", table = "rank_activities", draw = "RANK" },
  [3] = { "PbMagicrollInfo", list = "magicrollData", key = "magicroll_id", table = "magicroll_activities", draw = "MAGICROLL" },
  [4] = { "PbOpenChargeInfo", list = "openChargeData", key = "open_charge_id", table = "open_server_accumulate_charge",
          draw = "ACCUMULATE_CHARGE", progress = byDiamonds },
  [5] = { "PbDailyChargeInfo", list = "dailyChargeData", key = "daily_charge_id", table = "charge_everyday",
          draw = "DAILY_CHARGE", progress = byDiamonds },
  [6] = { "PbDailyAccChargeInfo", list = "dailyAccChargeData", key = "daily_acc_charge_id", table = "accumulate_charge",
          draw = "ACC_DAILY_CHARGE", progress = byDays },
  [8] = { "PbActBuildGuildInfo", list = "actBuildGuildData", key = "act_build_guild_id", table = "activities_build_guild",
          draw = "BUILD_GUILD" },
  [9] = { "PbActHegemonyInfo", list = "actHegemonyData", key = "act_hegemony_id", table = "activities_hegemony",
          draw = "HEGEMONY" },
  [10] = { "PbActPrefectMarryInfo", list = "prefectMarryEvent", key = "prefect_marry_id", table = "activities_get_married",
           draw = "PREF_MARRY" },
  [25] = { "PbHotRewardInfo", list = "hotRewardData", key = "hot_reward_id", table = "hot_activities_reward",
           draw = "HOT_REWARD", progress = byPoints },
}

local function stateOf(player, activity, goal)
  local drawn = player:saved("goals")[activity .. ":" .. goal]
  local kind = kinds[tables.activities_function[activity].activities_type]
  local reached, wanted = goal == tables.activities_function[activity].activities_id[1] and 1 or 0, 1
  if kind.progress then reached, wanted = kind.progress(player, tables[kind.table][goal]) end
  return drawn and DRAWN or reached >= wanted and DUE or UNDER_WAY, reached
end

local function messageOf(player, activity)
  local kind, goals = kinds[activity.activities_type], {}
  for i, goal in ipairs(activity.activities_id) do
    local status, reached = stateOf(player, activity.id, goal)
    goals[i] = { [kind.key] = goal, status = status }
    if kind.progress and kind.progress ~= byPoints then goals[i].process = reached end
    if kind.draw == "BUILD_GUILD" then goals[i].server_remainder_num = 42 end
  end
  local message = { activity_id = activity.id, [kind.list] = goals }
  if kind.draw == "HOT_REWARD" then message.hot_point = HOT_POINTS end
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

for type, kind in pairs(kinds) do
  activities["ACTION_ACTIVITY_AWARD_" .. kind.draw .. "_REQ"] = function(player, id, goal)
    if stateOf(player, id, goal) ~= DUE then refuse(NOT_DUE) end
    player:saved("goals")[id .. ":" .. goal] = true
    local row = tables[kind.table][goal]
    local reward = row.reward or row.rewards
    if type == 5 or type == 6 then reward = reward[2] end
    giveReward(player, math.tointeger(reward) or reward[1])
    return _G[kind[1]](messageOf(player, tables.activities_function[id]))
  end
end

function on.paid(player, diamonds)
  local state = toppedUp(player)
  state.diamonds, state.days = state.diamonds + diamonds, 1
  for type, request in pairs { [4] = "ACCUMULATE_CHARGE", [5] = "DAILY_CHARGE", [6] = "ACC_DAILY_CHARGE" } do
    each(type, function(activity)
      activities.tell(player, "ACTION_ACTIVITY_UPDATE_" .. request .. "_RESP", _G[kinds[type][1]](messageOf(player, activity)))
    end)
  end
end

-- ---- the races

function activities.ACTION_ACTIVITY_RANK_RANK_REQ(player)
  return PbOpenRankRankList { openRankRank = { { rank_id = 1, rank = 7, arg = player.entity.level },
                                               { rank_id = 3, rank = 2, arg = 34 } } }
end

function activities.ACTION_ACTIVITY_RANK_INFO_REQ(player, race)
  local places, score = {}, race == 3 and 40 or 60
  for rank, name in ipairs { "Mira", "Old Tom", "Brenna", "Corwin", "Isolde" } do
    places[rank] = { rank = rank, name = name, arg = score - rank }
  end
  return PbActivitiesRankInfo { type = race, activitiesRankData = places }
end
