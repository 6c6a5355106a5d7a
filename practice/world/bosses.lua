-- The bosses of all kinds: where they stand, when they are back, who has beaten them and what they gave.
--   on.rewarded(player, boss)     what a boss drops is his

local mission = actions("mission_action_req", "OnMissionResp")

local PERSONAL, ISLAND, MAIN_LINE, SERVERS_MAP, ANCIENT, REVIVED = 10, 19, 25, 26, 27, 1
local firstGear = 1000000
local revival = 120  -- seconds
local RETURN_HOURS = 1328  -- a global parameter: when those of the servers' map are back, as its page says
local backAt, kills = {}, {}              -- by boss; the newest first
local drops, rareDrops, dropsOfIsland = {}, {}, {}

local function levelOf(boss) return numbersOf(boss.monster_id).monster_level end

local function infoOf(boss) return { boss_id = boss.id, revive_time = backAt[boss.id] or 0, boss_level = levelOf(boss) } end

local kinds = { [8] = "world_boss", [9] = "home_boss", [PERSONAL] = "personal_boss", [11] = "ghostdom_boss",
                [ISLAND] = "myth_boss", [22] = "lingdi_boss", [26] = "cross_lingdi_boss", [27] = "ancient_boss",
                [41] = "world_boss" }
local firstIds = { [8] = 8001, [9] = 9001, [PERSONAL] = 10001, [11] = 11001, [ISLAND] = 19001, [22] = 22001, [26] = 26001,
                   [27] = 27001, [41] = 41001 }

-- All rows of a kind, in their order.
local function rowsOf(kind)
  local rows, id = {}, firstIds[kind]
  while id and tables[kinds[kind]][id] do
    table.insert(rows, tables[kinds[kind]][id])
    id = id + 1
  end
  return rows
end

local function infosOf(kind, instance)
  local all = {}
  for _, boss in ipairs(rowsOf(kind)) do
    if not instance or boss.instance == instance then table.insert(all, infoOf(boss)) end
  end
  return all
end

local function guardsOn(instance)
  local count = 0
  for _, monster in ipairs(entities(tables.instance[instance].map_ids[1], "Monster")) do
    if monster.guards and monster.cur_hp > 0 then count = count + 1 end
  end
  return count
end

local function bossesIn(instance)
  local row = tables.instance[instance]
  return PbAllBossInfosResp { mission_id = instance, people_count = #entities(row.map_ids[1], "Avatar"),
                              all_boss = infosOf(row.type, instance),
                              law_infos = { { level = 1, level_time = guardsOn(instance) } } }
end

-- ---- what the pages ask

function mission.ACTION_MISSION_QUERY_ALL_BOSS(_, instance) return bossesIn(instance) end
function mission.ACTION_MISSION_QUERY_WORLD_BOSS(_, kind)
  return PbMapTypeBossResp { map_type = kind, all_boss = infosOf(kind) }
end
function mission.ACTION_MISSION_QUERY_CURRENT_MAP_BOSS(player)
  return player.run and kinds[player.run.instance.type] and bossesIn(player.run.instance.id)
end
function mission.ACTION_MISSION_QUERY_BOSS_DROPS_RECORD() return PbBossDropsResp { all_drops = drops, all_rare_drops = rareDrops } end
function mission.ACTION_MISSION_QUERY_ANI_ISLAND_DROPS_RECORD() return PbBossDropsResp { all_drops = dropsOfIsland } end
function mission.ACTION_MISSION_QUERY_BOSS_KILLED_RECORD(_, kind, boss)
  return PbBossKillerResp { map_type = kind, boss_id = boss, all_drops = kills[boss] or {} }
end

-- ---- their lives

local function typeOf(boss) return tables.instance[boss.instance].type end
local function isOfIsland(boss) return typeOf(boss) == ISLAND end

local function recordKill(boss, character, time)
  kills[boss.id] = kills[boss.id] or {}
  table.insert(kills[boss.id], 1, { time = time, name = character.values.name })
end

local function recordDrops(boss, character, time)
  for _, gain in ipairs(rewardOf(character, boss.rare_drop)) do
    table.insert(isOfIsland(boss) and dropsOfIsland or gain.item_id >= firstGear and rareDrops or drops, 1, {
      time = time, name = character.values.name, inst_id = boss.instance, monster_id = boss.monster_id,
      item_id = gain.item_id })
  end
end

-- The hunters walk to its place. It stands behind that: its body would hold them off.
local function settle(boss, map)
  local place = boss.boss_position
  local x, y = place[1] / 100, place[2] / 100 - 2.5
  spawnMonster(boss.monster_id, map, x, y, { boss = boss, isHeavy = true, scale = 16 })
end

local function mapOf(boss) return tables.instance[boss.instance].map_ids[1] end

local function revive(boss)
  backAt[boss.id] = nil
  settle(boss, mapOf(boss))
  for _, player in ipairs(playing()) do
    mission.tell(player, "ACTION_MISSION_NOTICE_FRESH_BOSS", PbFreshBossResp {
      mission_id = boss.instance, boss_id = boss.id, fresh_type = REVIVED, boss_level = levelOf(boss) })
  end
end

function on.start()
  local time = math.floor(now())
  for kind in pairs(kinds) do
    for _, boss in ipairs(rowsOf(kind)) do
      if kind ~= PERSONAL then settle(boss, mapOf(boss)) end
      for _, name in ipairs { "Edda", "Dorian" } do
        time = time - 700
        recordKill(boss, person(name).character, time)
        recordDrops(boss, person(name).character, time)
      end
    end
  end
end

-- A personal one waits for each visitor, on a map of his own.
function on.entered(player, instance)
  if instance.type ~= PERSONAL then return end
  local lair = player.map
  for _, boss in ipairs(rowsOf(PERSONAL)) do
    if boss.instance == instance.id then settle(boss, lair) end
  end
  whenLeft(lair, function()
    for _, monster in ipairs(entities(lair, "Monster")) do monster:remove() end
  end)
end

-- ---- whose it is: the first one's who has struck it and is still there. Who falls or leaves the map has to begin anew,
-- and so has everybody once all have left it (monsters.lua).

local function ownerOf(monster)
  local there = {}
  for _, hero in ipairs(monster.hunters or {}) do
    if standsOn(monster.map, hero) then table.insert(there, hero) end
  end
  monster.hunters = there
  return there[1]
end

function on.struck(attacker, victim)
  local isPlayed = attacker.player and attacker.player.session  -- who lives in town takes nothing
  if not isPlayed or not (victim.boss or victim.guards) then return end
  if (victim.drop_owner_id or 0) == 0 then victim.hunters = {} end
  if not has(victim.hunters, attacker) then table.insert(victim.hunters, attacker) end
  local owner = ownerOf(victim)
  if owner and owner.id ~= victim.drop_owner_id then victim.drop_owner_id = owner.id end
end

-- Gear for his beasts, the better the more he has hunted on the island.
local function rewardHunter(player, boss)
  local hero, level = player.entity, 1
  hero.hunt_score = (hero.hunt_score or 0) + boss.hunt_score
  for _, row in ipairs(tables.hunter_level) do
    if hero.hunt_score >= row.hunt_lv_score then level = row.hunter_level end
  end
  giveReward(player, boss.mith_equip[2][level])
end

local function secondsToReturnHour()
  local second, seconds = secondOfDay() // 1, 86400
  for _, hour in ipairs(hoursOf(RETURN_HOURS)) do seconds = math.min(seconds, (hour - second) % 86400) end
  return seconds
end

-- With what it usually has, too. Who is at home in a territory finds twice as much there.
local function lootOf(boss, player)
  local all = {}
  for _, gain in ipairs(rewardOf(player.character, boss.rare_drop)) do table.insert(all, gain.item_id) end
  for _, item in ipairs(boss.common_drop or {}) do table.insert(all, item) end
  if isHolderOn(boss.instance, player) then table.move(all, 1, #all, #all + 1) end
  return dropsOf(all)
end

local function comeBackLater(monster)
  local boss = monster.boss
  local seconds = typeOf(boss) == SERVERS_MAP and secondsToReturnHour() or revival
  backAt[boss.id] = math.floor(now() + seconds)
  after(seconds, function() revive(boss) end)
  for _, player in ipairs(monster:viewers()) do
    mission.tell(player, "ACTION_MISSION_CURRENT_MAP_BOSS_FRESH", bossesIn(boss.instance))
  end
end

function on.killed(_, monster)
  local boss = monster.boss
  if not boss then return end
  local isPersonal, hero = typeOf(boss) == PERSONAL, ownerOf(monster)
  if not isPersonal then comeBackLater(monster) end
  if not hero then return end

  local player, time = hero.player, math.floor(now())
  recordKill(boss, player.character, time)
  if stillRewards(player, boss.instance, boss) then
    recordDrops(boss, player.character, time)
    player:spray(monster, lootOf(boss, player))
    if isOfIsland(boss) then rewardHunter(player, boss) end
    fire("rewarded", player, boss)
  end
  if isPersonal then sendHomeLater(player, 1) end
end

-- ---- the guards of the ancient floors

local posts, relief = { { 18, 41 }, { 29, 45 }, { 42, 40 } }, 20  -- seconds until another one stands there

local function tellGuards(players, instance)
  local count = PbLawEnforceInfo { mission_id = instance, num = guardsOn(instance) }
  for _, player in ipairs(players) do mission.tell(player, "ACTION_MIS_LAW_ENFORCE_NUM", count) end
end

local function post(floor, place)
  local kind, map = floor.monster_id[2][1], tables.instance[floor.instance].map_ids[1]
  local guard = spawnMonster(kind, map, place[1], place[2], { scale = 13, isHeavy = true, guards = floor, post = place })
  tellGuards(guard:viewers(), floor.instance)
end

function on.start()
  for _, floor in pairs(tables.law_enforence) do
    for _, place in ipairs(posts) do post(floor, place) end
  end
end

function on.entered(player, instance)
  if instance.type == ANCIENT then tellGuards({ player }, instance.id) end
end

function on.killed(_, monster)
  local floor = monster.guards
  if not floor then return end
  local hero = ownerOf(monster)
  after(relief, function() post(floor, monster.post) end)
  tellGuards(monster:viewers(), floor.instance)
  if hero and stillRewards(hero.player, floor.instance, floor) then
    hero.player:spray(monster, dropsOf(floor.reward_show))
  end
end

-- ---- the bosses of the main line, one after another: a floor each

function on.won(player, instance)
  local floors = player:saved("floors")
  for id, boss in ipairs(tables.mainline_boss) do
    if boss.mission_id == instance then floors[MAIN_LINE] = math.max(floors[MAIN_LINE] or 0, id) end
  end
end

-- For journeys: all damage to this boss is the player's.
function command.damageRanking(player, boss)
  mission.tell(player, "ACTION_MIS_CROSS_DOMAIN_BOSS_HURT_RANK", PbCrossDomainBossHurtResp {
    boss_id = boss, rank = { { ranking = 1, damage_per = 100, name = player.entity.name } } })
end

function command.bossesComeBackIn(_, seconds) revival = seconds end
