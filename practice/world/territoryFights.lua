-- The fights about the territories, which the clients run: for the treasure every evening, for the hegemony on Sundays. A
-- player wins points by what he slays, a townsperson by his power, second by second.

local manor = actions("territory_action_req", "OnTerritoryResp")
local mission = actions("mission_action_req", "OnMissionResp")

local TREASURE, HEGEMONY = 23, 24  -- types of instances
local INSTANCE = 2401  -- of the hegemony
local BEGIN = { [TREASURE] = 20 * 3600, [HEGEMONY] = 21 * 3600 }  -- seconds of the day, as their pages say
local LASTS, SUNDAY = 1800, 1
local POWER = 600  -- that wins a point each second
local MONSTERS = 4  -- in both
local NOT_NOW = 35811

-- Nothing while there is no such fight.
local function secondsFought(type)
  local seconds = secondOfDay() - BEGIN[type]
  local isItsDay = type == TREASURE or clockNow().wday == SUNDAY
  return isItsDay and seconds >= 0 and seconds < LASTS and seconds or nil
end

entryChecks = entryChecks or {}
table.insert(entryChecks, function(_, instance)
  if BEGIN[instance.type] and not secondsFought(instance.type) then refuse(NOT_NOW) end
end)

-- ---- The points

-- The hegemony's points count until the prizes are sent, which may be days later.
local function dayOf(type) return type == HEGEMONY and lastSunday() or serverDay() end

local function pointsBySlaying(dbid, type)
  local won = known(dbid).territoryPoints
  return won and won.day == dayOf(type) and won.type == type and won.points or 0
end

-- When it is over, those of the whole half hour.
local function pointsByPower(power, type) return math.floor(power * (secondsFought(type) or LASTS) / POWER) end

local function pointsOf(dbid, type)
  local character = known(dbid)
  return isOfTown(character) and pointsByPower(character.values.fight_force, type) or pointsBySlaying(dbid, type)
end

local function inOrder(members, type)
  local fighters = {}
  for i, member in ipairs(members) do fighters[i] = { dbid = member.dbid, points = pointsOf(member.dbid, type) } end
  table.sort(fighters, function(a, b) return a.points > b.points end)
  return fighters
end

-- The territories in their order, and the members of all guilds that have one.
local function hegemony()
  local territories, members = {}, {}
  for id = 1, 3 do
    local guild = guildOfTerritory(id) or { members = {} }
    local points = 0
    for _, member in ipairs(guild.members) do
      points = points + pointsOf(member.dbid, HEGEMONY)
      table.insert(members, member)
    end
    territories[id] = { domain_index = id, damage = points }
  end
  table.sort(territories, function(a, b) return a.damage > b.damage end)
  for place, territory in ipairs(territories) do territory.ranking = place end
  return territories, members
end

-- ---- What a fighter sees

-- The fighters' places, and his own if he is one of them.
local function placesFor(player, members, type)
  local places = { others = {} }
  for place, one in ipairs(inOrder(members, type)) do
    places.others[place] = { ranking = place, name = known(one.dbid).values.name, damage = one.points }
    if one.dbid == player.character.dbid then places.ranking, places.damage = place, one.points end
  end
  return places
end

local tell = {}

-- Without a guild he is alone.
tell[TREASURE] = function(player)
  local guild = guildWith(player.entity.alliance_id)
  local members = guild and guild.members or { player.character }
  mission.tell(player, "ACTION_MISSION_GB_RANK_INFOS", PbGuildBossRankResp(placesFor(player, members, TREASURE)))
end

tell[HEGEMONY] = function(player)
  local territories, members = hegemony()
  local news = placesFor(player, members, HEGEMONY)
  news.domain_rank = territories
  mission.tell(player, "ACTION_MIS_DOMAIN_HEGEMONY_ALL_INFOS", PbDomainhegeRankResp(news))
end

-- How many are left. The client counts the waves.
local function tellMonsters(player)
  local slain = player.run.slain and player.run.slain.count or 0
  mission.tell(player, "ACTION_MISSION_REMAINDER_MONSTER_NUM", PbMonsterNums { nums = math.max(MONSTERS - slain, 0) })
end

-- He fights until the half hour is over.
function on.prepared(player, instance)
  local run, type = player.run, instance.type
  if not tell[type] then return end
  player:call("SpaceEndTimeResp", math.floor(now() - secondOfDay() + BEGIN[type] + LASTS), run.startedAt)
  tellMonsters(player)
  tell[type](player)
  player.entity:every(5, function(timer)
    if player.run == run then tell[type](player) else timer:stop() end
  end)
end

function on.slain(player, monsterId)
  local type, dbid = player.run.instance.type, player.character.dbid
  if not tell[type] or not secondsFought(type) then return end
  local points = pointsBySlaying(dbid, type) + healthOf(monsterId)
  player.character.territoryPoints = { day = dayOf(type), type = type, points = points }
  if type == HEGEMONY then memory.owesTerritoryPrizes = true end
  tellMonsters(player)
  tell[type](player)
end

-- ---- Their beginning, which lights the red dot of the page, and the prizes at the end

local requests = { [TREASURE] = "ACTION_TERRITORY_TREASURE_REQ", [HEGEMONY] = "ACTION_TERRITORY_HEGEMONY_REQ" }
local function isFor(player) return player.character and player.entity.alliance_state == 1 end
for type, request in pairs(requests) do
  manor[request] = function(player) return secondsFought(type) ~= nil and isFor(player) and "" end
end

local function begin(type)
  for _, player in ipairs(players()) do
    if isFor(player) then manor.tell(player, requests[type]) end
  end
end

-- Only who has slain something gets one.
local function sendPrizes()
  local territories, members = hegemony()
  local function hasFought(member) return pointsBySlaying(member.dbid, HEGEMONY) > 0 end
  for place, one in ipairs(inOrder(members, HEGEMONY)) do
    if hasFought(one) then sendPrize(one.dbid, place, "pvp_score_reward", INSTANCE) end
  end
  for place, territory in ipairs(territories) do
    local guild = guildOfTerritory(territory.domain_index)
    for _, member in ipairs(guild and guild.members or {}) do
      if hasFought(member) then sendPrize(member.dbid, place, "pvp_rank_reward", INSTANCE) end
    end
  end
end

local function payWhenOver()
  if not memory.owesTerritoryPrizes or secondsFought(HEGEMONY) then return end
  memory.owesTerritoryPrizes = nil
  sendPrizes()
end

function on.start()
  payWhenOver()  -- before a midnight that has passed gives the territories to others
  local wasOn = {}
  every(1, function()
    for type in pairs(requests) do
      local isOn = secondsFought(type) ~= nil
      if isOn and not wasOn[type] then begin(type) end
      wasOn[type] = isOn
    end
    payWhenOver()
  end)
end
