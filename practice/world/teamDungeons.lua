-- Dungeons that the server runs: who enters together fights the same monsters, and all win or lose at once. What happens
-- stands in the space file of the map. The clients do its records of action_type 2 when the server says so; the others
-- are done here:
--   SetBeginStateAction    begins it, when all have arrived
--   SpawnMonsterAction     what follows waits until all of these monsters are dead
--   CondTriggerAction      counts the dead of a kind, and shows it
--   TerminateAction        ends what the clients do
--   PassWinAction          the victory; all have lost when the time of the instance is up before
-- For other files:
--   isForTeams(instance)  mapOfTeams(instance)  isRunHere(map)
--   takeAlong(person, player)     somebody from town, who fights beside him and goes home with the last player

local BY_SERVER, BY_CLIENTS = 0, 2
local STARTS, ENDS = 1, 0
local TEAM = 2  -- a team_type
local fights = {}  -- by place

-- By instance. Its own map is for one player, whose client runs it.
local maps = { [3] = 33, [31] = 34, [32] = 35, [41] = 42, [51] = 52, [291] = 292 }

function isForTeams(instance) return instance.team_type == TEAM or maps[instance.id] ~= nil end
function mapOfTeams(instance) return maps[instance.id] or instance.map_ids[1] end

local function beginningOf(actions)
  for _, record in pairs(actions) do
    if record.type == "SetBeginStateAction" and record.action_type == BY_SERVER then return record end
  end
end

function isRunHere(map) return beginningOf(spaceActions(tables.map[map].space_name)) ~= nil end

local function tellClients(fight, id, does)
  for _, player in ipairs(playing(fight.place)) do
    player:call("ActiveSpaceActionResp", fight.map, id, does, 0, 0, 0, 0)
  end
end

-- ---- What the server does

local deeds = {}

local function start(fight, ids)
  for _, id in ipairs(ids or {}) do
    local record = fight.actions[id]
    if record.action_type == BY_CLIENTS then tellClients(fight, id, STARTS) else deeds[record.type](fight, record) end
  end
end

local function highestLevel(fight)
  local highest = 1
  for _, player in ipairs(playing(fight.place)) do highest = math.max(highest, player.entity.level) end
  return highest
end

function deeds.SpawnMonsterAction(fight, record)
  local points, level = record.monster_ponits, highestLevel(fight)
  local pack = { fight = fight, left = 0, next = record.next_actions }
  for i, kind in ipairs(record.monster_ids) do
    for _ = 1, record.monster_nums[i] do
      local x, y = points[3 * pack.left + 1], points[3 * pack.left + 3]
      local monster = spawnMonster(kind, fight.place, x, y, { pack = pack, isHeavy = true }, level)
      hunt(monster, tables.monster[kind].skill_ids[1])
      pack.left = pack.left + 1
    end
  end
end

local function tellCount(fight, goal)
  local COUNT_OF_KILLS = 4
  local event = PbSpaceActionEvent { action_id = goal.id, event_type = COUNT_OF_KILLS, event_param2 = goal.count }
  for _, player in ipairs(playing(fight.place)) do player:call("SpaceActionEventResp", fight.map, event) end
end

function deeds.CondTriggerAction(fight, record)
  local goal = { id = record.id, kind = tonumber(record.event_action), count = 0 }
  table.insert(fight.goals, goal)
  tellCount(fight, goal)
end

function on.killed(_, monster)
  local pack = monster.pack
  if not pack then return end
  for _, goal in ipairs(pack.fight.goals) do
    if goal.kind == monster.monster_id then
      goal.count = goal.count + 1
      tellCount(pack.fight, goal)
    end
  end
  pack.left = pack.left - 1
  if pack.left == 0 then start(pack.fight, pack.next) end
end

function deeds.TerminateAction(fight, record)
  for _, id in ipairs(record.target_ids) do tellClients(fight, id, ENDS) end
  start(fight, record.success_actions)
end

local function removeMonsters(fight)
  for _, monster in ipairs(entities(fight.place, "Monster")) do
    if monster.pack and monster.cur_hp > 0 then monster:remove() end
  end
end

local function finish(fight, isWin)
  if fight.result then return end
  fight.result = isWin
  removeMonsters(fight)
  for _, player in ipairs(playing(fight.place)) do finishRun(player, isWin) end
end

function deeds.PassWinAction(fight) finish(fight, 1) end

-- ---- From the arrival to the farewell

function takeAlong(person, player)
  local SWORD, place, hero = 101, player.map, player.entity  -- everybody has that skill
  person:place(place, hero.x + math.random(-2, 2), hero.y - 2)  -- behind him: bodies block the way
  hunt(person.entity, SWORD, hero)
  whenLeft(place, function()
    if person.map == place then person:goHome() end
  end)
end

-- Who arrives when it is over hears how it has ended.
function on.prepared(player, instance)
  local place, map = player.map, player.run.map
  local fight = fights[place]
  if fight and fight.result then finishRun(player, fight.result) end
  if fight or not isRunHere(map) then return end
  fight = { place = place, map = map, actions = spaceActions(tables.map[map].space_name), goals = {} }
  fights[place] = fight
  start(fight, beginningOf(fight.actions).next_actions)
  after(instance.time_lose / 1000, function() finish(fight, 0) end)
  whenLeft(place, function()
    removeMonsters(fight)
    fights[place] = nil
  end)
end
