-- The days of a character: what he may do so many times a day begins anew on each.
--   on.newDay(player, lastDay)   he plays for the first time today, also when that begins at midnight. On his first day
--                                there is no last one; after a look ahead with the device's clock it lies in the future.
--   on.midnight(player)          the same at midnight alone: his client hears of what it doesn't ask for by itself
--   hoursOf(parameter)           the hours of a global parameter, such as "600,1800", in seconds of the day
--   timesOf(parameter)           how often one of them has come so far

function beginDay(player)
  local lastDay = player.character.day
  if lastDay == serverDay() then return false end
  player.character.day = serverDay()
  fire("newDay", player, lastDay)
  return true
end

function on.start()
  every(1, function()
    for _, player in ipairs(playing()) do
      if beginDay(player) then
        player:call("ZeroClockResp")
        fire("midnight", player)
      end
    end
  end)
end

function hoursOf(parameter)
  local hours = {}
  for text in tables.global_params[parameter].value:gmatch("%d+") do
    table.insert(hours, secondAt(tonumber(text)))
  end
  return hours
end

function timesOf(parameter)
  local hours, today = hoursOf(parameter), 0
  for _, hour in ipairs(hours) do
    if secondOfDay() >= hour then today = today + 1 end
  end
  return #hours * serverDay() + today
end

-- ---- Questions whose answers change with the day. Of these, all that his client has asked is answered anew at midnight:
-- the panel that lies open then goes on with today's numbers.

local changing = {
  alliance_action_req = { "ACTION_ALLIANCE_BOSS_INFO_REQ" },
  arena_req = { "ACTION_ARENA_RANK_REQ" },
  bless_action_req = { "ACTION_DAILY_BLESS_INFO_REQ" },
  charge_req = { "ACTION_CHARGE_INFO_REQ" },
  crossterritory_action_req = { "ACTION_CROSS_TERRITORY_SCORE_REQ" },
  daily_req = { "ACTION_DAILY_BASE_REQ", "ACTION_DAILY_RETRIEVE_BASE_REQ" },
  escort_req = { "ACTION_ESCORT_BASE_REQ" },
  investment_req = { "ACTION_MONTH_INVESTMENT_BASE_REQ" },
  market_action_req = { "ACTION_MARKET_QUERY_BUY_COUNT" },
  marriage_action_req = { "ACTION_MARRIAGE_GET_BOX_INFO", "ACTION_MARRIAGE_QUERY_WEDDING" },
  mission_action_req = { "ACTION_CLIENT_GET_MISSION_TYPE_INFOS" },
  price_action_req = { "ACTION_GET_PRICE_BUY_COUNT" },
}

-- The latest stands last: some panels show what was answered last.
local function remember(player, request, id, about)
  for i, old in ipairs(player.asked) do
    if old.id == id and old.about == about then
      table.remove(player.asked, i)
      break
    end
  end
  table.insert(player.asked, { request = request, id = id, about = about })
end

function on.play(player) player.asked = {} end

for request, actions in pairs(changing) do
  local ids = {}
  for i, action in ipairs(actions) do ids[i] = actionId(action) end
  on[request] = function(player, id, arguments)
    if player.asked and has(ids, id) then remember(player, request, id, arguments[1]) end
  end
end

function on.midnight(player)
  for _, question in ipairs(player.asked) do
    answerUnasked(player, question.request, question.id, question.about)
  end
end

-- For journeys: his day, or so many of them, ends within a second, whatever the clock says.
function command.endDay(player, days) player.character.day = player.character.day - (days or 1) end
