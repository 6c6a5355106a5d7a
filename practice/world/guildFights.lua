-- The maps of a guild's activities: the fight against its boss, which the server runs; the defence and the hegemony, which
-- the client runs by itself; and the dinner with its lucky bags. What the others do there is made up.

local mission = actions("mission_action_req", "OnMissionResp")
local BOSS, DINNER, DEFENCE, HEGEMONY = 4001, 4002, 4003, 4004  -- instances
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

local function ranks(names, field, best)
  local rows = {}
  for place, name in ipairs(names) do rows[place] = { ranking = place, name = name, [field] = best // place } end
  return rows
end

-- The others of his guild have come before him.
local function comrades(player)
  local names = {}
  for _, guild in ipairs(guilds()) do
    for _, member in ipairs(guild.dbid == player.entity.alliance_id and guild.members or {}) do
      if member.dbid ~= player.character.dbid then table.insert(names, known(member.dbid).values.name) end
    end
  end
  return names
end

-- He stands among the others as soon as he has struck.
local function tellDamage(player)
  local hero = player.entity
  local own = { name = hero.name, damage = player.run.damage or 0 }
  local rows = ranks(comrades(player), "damage", 30 * hero.level)
  table.insert(rows, own)
  table.sort(rows, function(a, b) return a.damage > b.damage end)
  for place, row in ipairs(rows) do row.ranking = place end
  local place = own.ranking
  if own.damage == 0 then table.remove(rows, place) end
  mission.tell(player, "ACTION_MISSION_GB_RANK_INFOS",
               PbGuildBossRankResp { ranking = place, damage = own.damage, others = rows })
end
inside[DEFENCE] = tellDamage

local function addDamage(player, damage)
  player.run.damage = (player.run.damage or 0) + damage
  tellDamage(player)
end

-- It is as strong as the first who comes, and keeps no wounds of an earlier fight.
local GIANT, HEALTH_OF_A_LEVEL = 109, 100
inside[BOSS] = function(player)
  local map = player.run.map
  if #entities(map, "Avatar") == 1 then
    for _, boss in ipairs(entities(map, "Monster")) do boss:remove() end
  end
  if #entities(map, "Monster") == 0 then
    local health = HEALTH_OF_A_LEVEL * player.entity.level
    spawnMonster(GIANT, map, 24, 27, { isOfGuild = true, max_hp = health, scale = 16 })
  end
  tellDamage(player)
end

function on.struck(attacker, victim, damage)
  if victim.isOfGuild and attacker.player and attacker.player.run then addDamage(attacker.player, damage) end
end

function on.killed(_, monster)
  if not monster.isOfGuild then return end
  for _, player in ipairs(monster:viewers()) do finishRun(player, 1) end
end

function on.prepared(player, instance)
  local run = player.run
  if instance.id ~= BOSS then return end
  after(instance.time_lose / 1000, function()
    if player.run == run then finishRun(player, 0) end
  end)
end

-- Of what the client fights the server hears when it is dead.
function on.slain(player, monsterId)
  if player.run.instance.id == DEFENCE then addDamage(player, healthOf(monsterId)) end
end

inside[HEGEMONY] = function(player)
  mission.tell(player, "ACTION_MISSION_HEGEMONY_RANK_INFOS", PbHegemonyRankResp {
    score = 30, ranking = 2, alli_score = 450,
    others = ranks({ "Quiet Bell", "Stone Tower", "Silver Owls" }, "score", 900) })
end

-- ---- The dinner

local BAG, GOLDEN_BAG = 4003, 4004
local gold = { [BAG] = 50, [GOLDEN_BAG] = 500 }
local hidden = { { BAG, 20, 35 }, { BAG, 22, 37 }, { GOLDEN_BAG, 19, 38 } }

local function tellBags(player)
  local function found(bag) return { { item_id = bag, item_count = player.run.bags[bag] } } end
  mission.tell(player, "ACTION_MISSION_ALLIANCE_DINNER_PICK_INFO",
               PbAllianceDinnerPickInfo { normal_bag = found(BAG), super_bag = found(GOLDEN_BAG) })
end

inside[DINNER] = function(player)
  player.run.bags = { [BAG] = 0, [GOLDEN_BAG] = 0 }
  tellBags(player)
  if #entities(player.map, "DropItem") > 0 then return end
  for _, place in ipairs(hidden) do spawn("DropItem", player.map, place[2], place[3], { type_id = place[1] }) end
end

function on.picked(player, item, count)
  local bags = player.run and player.run.bags
  if not bags or not bags[item] then return end
  bags[item] = bags[item] + count
  give(player, GOLD, gold[item] * count)
  tellBags(player)
end
