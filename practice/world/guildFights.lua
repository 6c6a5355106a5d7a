-- The maps of a guild's activities: the fight against its boss, which the server runs; the defence, which the client runs
-- by itself; and the dinner with its lucky bags. The hegemony has a file of its own.

local mission = actions("mission_action_req", "OnMissionResp")
local BOSS, DINNER, DEFENCE = 4001, 4002, 4003  -- instances
local DINNER_HOURS, DEFENCE_HOURS = 4001, 4002  -- rows of the table daily
local GOLD = 1
local inside = {}  -- by instance: what begins when somebody has entered

function on.entered(player, instance)
  local run = player.run
  if not inside[instance.id] then return end
  after(1, function()
    if player.run == run then inside[instance.id](player) end
  end)
end

-- ---- The fights

-- What each of his guild has done in this fight, by dbid. It lasts: the prizes may come when the server is back.
memory.guildFights = memory.guildFights or {}
local function fightOf(player)
  local fights, key = memory.guildFights, player.run.instance.id .. " of " .. (player.entity.alliance_id or 0)
  fights[key] = fights[key] or { instance = player.run.instance.id, day = serverDay(), damage = {} }
  return fights[key]
end

local function ranked(damage)
  local rows, dbids = {}, {}
  for dbid in pairs(damage) do table.insert(dbids, dbid) end
  table.sort(dbids, function(a, b) return damage[a] > damage[b] end)
  for place, dbid in ipairs(dbids) do
    rows[place] = { ranking = place, name = known(dbid).values.name, damage = damage[dbid] }
  end
  return rows, dbids
end

-- Everybody in the fight sees the same list; who hasn't struck has no place in it.
local function tellDamage(fight)
  local rows, dbids = ranked(fight.damage)
  for _, player in ipairs(players()) do
    if player.run and player.run.fight == fight then
      local own = { others = rows }
      for place, dbid in ipairs(dbids) do
        if dbid == player.character.dbid then own.ranking, own.damage = place, fight.damage[dbid] end
      end
      mission.tell(player, "ACTION_MISSION_GB_RANK_INFOS", PbGuildBossRankResp(own))
    end
  end
end

local function addDamage(player, damage)
  local done, dbid = player.run.fight.damage, player.character.dbid
  done[dbid] = (done[dbid] or 0) + damage
  tellDamage(player.run.fight)
end

-- It lasts until its half hour is over.
function on.prepared(player, instance)
  local ends = instance.id == DEFENCE and endOfActivity(tables.daily[DEFENCE_HOURS])
  if ends then player:call("SpaceEndTimeResp", ends, player.run.startedAt) end
end

inside[DEFENCE] = function(player)
  local fight = fightOf(player)
  fight.day = serverDay()
  player.run.fight = fight
  tellDamage(fight)
end

-- Also who has just lost his connection still fights there.
local function isAlone(player) return #playing(player.map) == 1 end

-- It is as strong as the first who comes, and keeps no wounds of an earlier fight.
local GIANT, HEALTH_OF_A_LEVEL = 109, 100
inside[BOSS] = function(player)
  local map, boss = player.run.map, nil
  for _, monster in ipairs(entities(map, "Monster")) do  -- pets are there, too
    if monster.isOfGuild then boss = monster end
  end
  if boss and isAlone(player) then
    boss:remove()
    boss = nil
  end
  local fight = fightOf(player)
  if not boss then
    local health = HEALTH_OF_A_LEVEL * player.entity.level
    spawnMonster(GIANT, map, 24, 27, { isOfGuild = true, isHeavy = true, max_hp = health, scale = 16 })
    fight.damage = {}
  end
  player.run.fight = fight
  tellDamage(fight)
end

function on.struck(attacker, victim, damage)
  local run = victim.isOfGuild and attacker.player and attacker.player.run
  if run and run.fight then addDamage(attacker.player, damage) end
end

local function sendPrizes(fight)
  local _, dbids = ranked(fight.damage)
  for place, dbid in ipairs(dbids) do sendPrize(dbid, place, "pvp_score_reward", fight.instance) end
end

function on.killed(player, monster)
  if not monster.isOfGuild then return end
  if player and player.run and player.run.fight then sendPrizes(player.run.fight) end
  for _, viewer in ipairs(monster:viewers()) do finishRun(viewer, 1) end
end

-- Its fight ends for all at once: who comes later has less time.
function on.prepared(player, instance)
  if instance.id ~= BOSS then return end
  local run, fight = player.run, fightOf(player)
  local isNew = isAlone(player) or (fight.endsAt or 0) <= now()
  if isNew then fight.endsAt = run.startedAt + instance.time_lose // 1000 end
  player:call("SpaceEndTimeResp", fight.endsAt, run.startedAt)
  after(fight.endsAt - now(), function()
    if player.run == run then finishRun(player, 0) end
  end)
end

-- Of what the client fights the server hears when it is dead.
function on.slain(player, monsterId)
  if player.run.instance.id ~= DEFENCE or not player.run.fight then return end
  if endOfActivity(tables.daily[DEFENCE_HOURS]) then addDamage(player, healthOf(monsterId)) end
end

-- The places of a defence count when its half hour is over.
local function endDefences()
  local isOn = endOfActivity(tables.daily[DEFENCE_HOURS])
  for _, fight in pairs(memory.guildFights) do
    local isOver = not isOn or fight.day ~= serverDay()
    if fight.instance == DEFENCE and isOver and next(fight.damage) then
      sendPrizes(fight)
      fight.damage = {}
    end
  end
end
function on.start() every(1, endDefences) end

-- ---- The dinner

local BAG, GOLDEN_BAG = 4003, 4004
local gold = { [BAG] = 50, [GOLDEN_BAG] = 500 }
local hidden = { { BAG, 20, 35 }, { BAG, 22, 37 }, { GOLDEN_BAG, 19, 38 } }
local most = { [BAG] = 2, [GOLDEN_BAG] = 1 }  -- that anybody finds at one dinner, however often he comes
for bag in pairs(gold) do openedAtOnce[bag] = true end

local function tellBags(player)
  local function found(bag) return { { item_id = bag, item_count = player.run.bags[bag] } } end
  mission.tell(player, "ACTION_MISSION_ALLIANCE_DINNER_PICK_INFO",
               PbAllianceDinnerPickInfo { normal_bag = found(BAG), super_bag = found(GOLDEN_BAG) })
end

inside[DINNER] = function(player)
  local found, ends = player:saved("luckyBags"), endOfActivity(tables.daily[DINNER_HOURS])
  if not ends then return end
  local isSameDinner = math.abs(ends - (found.ends or 0)) <= 1
  if not isSameDinner then found.ends, found[BAG], found[GOLDEN_BAG] = ends, 0, 0 end
  player.run.bags = found
  tellBags(player)
  local hasAll = found[BAG] == most[BAG] and found[GOLDEN_BAG] == most[GOLDEN_BAG]
  if hasAll or #entities(player.map, "DropItem") > 0 then return end
  for _, place in ipairs(hidden) do spawn("DropItem", player.map, place[2], place[3], { type_id = place[1] }) end
end

function on.picked(player, item, count)
  local bags = player.run and player.run.bags
  if not bags or not most[item] or bags[item] >= most[item] then return end
  bags[item] = bags[item] + count
  give(player, GOLD, gold[item] * count)
  tellBags(player)
end
