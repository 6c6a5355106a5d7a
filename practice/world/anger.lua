-- How long bosses reward a hunter. Of some kinds he has so many rewarded hunts a day. Others tire him, until he rests at
-- the hours that their page names. On the forbidden fields they make him angry, and full of anger he has to leave.
--   stillRewards(player, instanceId, row)   whether what has just fallen there is his. It costs him a hunt, or tires or
--                                           angers him by what the row of the boss or guard says.

local mission = actions("mission_action_req", "OnMissionResp")

local HOME, ISLAND, SERVERS_MAP, ANCIENT = 9, 19, 26, 27  -- types of instances

-- ---- So many rewarded hunts a day

local huntsADay = 5
local hunts = {  -- the property with those that are left
  [8] = "tired_value", [41] = "tired_value", [ISLAND] = "animal_tired_value", [ANCIENT] = "ancient_tired",
}
local horns = { [1120] = "tired_value", [1241] = "animal_tired_value" }  -- each adds a hunt

local function spendHunt(hero, property)
  local left = hero[property] or 0
  hero[property] = math.max(0, left - 1)
  return left > 0
end

function on.newDay(player)
  for _, property in pairs(hunts) do player.entity[property] = math.max(player.entity[property] or 0, huntsADay) end
end

function on.use(player, itemId, count)
  local property = horns[itemId]
  if property then player.entity[property] = (player.entity[property] or 0) + count end
end

-- ---- Tiredness, and the hours of rest

local function parameter(id) return tables.global_params[id].value end

-- By global parameters. On the map of the servers all bosses tire him alike.
local tiring = {
  [HOME] = { property = "home_tired", limit = 1231, hours = 1232 },
  [SERVERS_MAP] = { property = "cross_domain_tired", limit = 1287, hours = 1288, energy = 1286 },
}

local function tire(hero, rules, row)
  local before, limit = hero[rules.property] or 0, tonumber(parameter(rules.limit))
  local energy = rules.energy and tonumber(parameter(rules.energy)) or row.energy
  hero[rules.property] = math.min(before + energy, limit)
  return before < limit
end

local function rest(player)
  local rested = player:saved("rested")
  for _, rules in pairs(tiring) do
    local time = timesOf(rules.hours)
    if rested[rules.property] ~= time then
      rested[rules.property] = time
      player.entity[rules.property] = 0
    end
  end
end
on.play = rest

function on.start()
  every(1, function()
    for _, player in ipairs(playing()) do rest(player) end
  end)
end

-- ---- Anger, which lasts for one stay

local function tellAnger(player)
  mission.tell(player, "ACTION_MISSION_AVATAR_ANGER_RESP", PbAngerValueResp { anger_value = player.run.anger })
end

function on.entered(player, instance)
  if not instance.end_ins then return end
  player.run.anger = 0
  tellAnger(player)
end

local function makeAngry(player, instance, energy)
  local run, most = player.run, instance.end_ins[1]
  if run.anger >= most then return false end
  run.anger = math.min(run.anger + energy, most)
  tellAnger(player)
  if run.anger == most then
    mission.tell(player, "ACTION_MIS_DELAY_END_TIME", PbOneNum { num = instance.end_wait })
    sendHomeIn(instance.end_wait, player)
  end
  return true
end

function stillRewards(player, instanceId, row)
  local instance, hero = tables.instance[instanceId], player.entity
  if instance.end_ins and not makeAngry(player, instance, row.anger_energy or 0) then return false end
  local property, rules = hunts[instance.type], tiring[instance.type]
  return (not property or spendHunt(hero, property)) and (not rules or tire(hero, rules, row))
end
