-- The fights about the territories, which the clients run: for the treasure every evening, and for the hegemony on Sundays.
-- A player wins points by what he slays, a townsperson by his power, second by second.

local manor = actions("territory_action_req", "OnTerritoryResp")
local mission = actions("mission_action_req", "OnMissionResp")

local TREASURE, HEGEMONY = 23, 24  -- types of instances
local BEGIN = { [TREASURE] = 20 * 3600, [HEGEMONY] = 21 * 3600 }  -- seconds of the day, as their pages say
local LASTS, SUNDAY = 1800, 1
local POWER = 600  -- that wins a point each second
local NOT_NOW = 35811

-- ---- The hours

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

-- An answer lights the red dot of the fight's page.
local requests = { [TREASURE] = "ACTION_TERRITORY_TREASURE_REQ", [HEGEMONY] = "ACTION_TERRITORY_HEGEMONY_REQ" }
local function isFor(player) return player.character and player.entity.alliance_state == 1 end
for type, request in pairs(requests) do
  manor[request] = function(player) return secondsFought(type) ~= nil and isFor(player) and "" end
end

function on.start()
  local isOn = {}
  every(1, function()
    for type, request in pairs(requests) do
      local begins = secondsFought(type) and not isOn[type]
      isOn[type] = secondsFought(type) ~= nil
      for _, player in ipairs(begins and players() or {}) do
        if isFor(player) then manor.tell(player, request) end
      end
    end
  end)
end

-- ---- The points

local function pointsOfPlayer(character, type)
  local won = character.territoryPoints
  return won and won.day == serverDay() and won.type == type and won.points or 0
end

local function pointsOf(dbid, type)
  local one, character = person(dbid), known(dbid)
  if not one or one.session then return pointsOfPlayer(character, type) end
  return math.floor(character.values.fight_force * secondsFought(type) / POWER)
end

-- The places of these members, and his own if he is one of them.
local function placesOf(members, type, player)
  local fighters, places = {}, { others = {} }
  for i, member in ipairs(members) do fighters[i] = { dbid = member.dbid, points = pointsOf(member.dbid, type) } end
  table.sort(fighters, function(a, b) return a.points > b.points end)
  for place, one in ipairs(fighters) do
    places.others[place] = { ranking = place, name = known(one.dbid).values.name, damage = one.points }
    if one.dbid == player.character.dbid then places.ranking, places.damage = place, one.points end
  end
  return places
end

-- Among the members of his guild; without one he is alone.
local function tellTreasure(player)
  local members = { { dbid = player.character.dbid } }
  for _, guild in ipairs(guilds()) do
    if guild.dbid == player.entity.alliance_id then members = guild.members end
  end
  mission.tell(player, "ACTION_MISSION_GB_RANK_INFOS", PbGuildBossRankResp(placesOf(members, TREASURE, player)))
end

-- Among the members of all guilds that have a territory.
local function tellHegemony(player)
  local territories, fighters = {}, {}
  for id = 1, 3 do
    local guild = guildOfTerritory(id) or { members = {} }
    local points = math.floor((guild.force or 0) * secondsFought(HEGEMONY) / POWER)
    for _, member in ipairs(guild.members) do
      points = points + pointsOf(member.dbid, HEGEMONY)
      table.insert(fighters, member)
    end
    territories[id] = { domain_index = id, damage = points }
  end
  table.sort(territories, function(a, b) return a.damage > b.damage end)
  for place, territory in ipairs(territories) do territory.ranking = place end
  local news = placesOf(fighters, HEGEMONY, player)
  news.domain_rank = territories
  mission.tell(player, "ACTION_MIS_DOMAIN_HEGEMONY_ALL_INFOS", PbDomainhegeRankResp(news))
end

local tellers = { [TREASURE] = tellTreasure, [HEGEMONY] = tellHegemony }

local function tellPoints(player, type)
  if secondsFought(type) then tellers[type](player) end
end

-- He fights until the half hour is over.
function on.prepared(player, instance)
  local run, type = player.run, instance.type
  if not tellers[type] then return end
  player:call("SpaceEndTimeResp", math.floor(now() - secondOfDay() + BEGIN[type] + LASTS), run.startedAt)
  tellWaves(player)
  tellPoints(player, type)
  player.entity:every(5, function(timer)
    if player.run == run then tellPoints(player, type) else timer:stop() end
  end)
end

function on.slain(player, monsterId)
  local type, character = player.run.instance.type, player.character
  if not tellers[type] then return end
  local points = pointsOfPlayer(character, type) + healthOf(monsterId)
  character.territoryPoints = { day = serverDay(), type = type, points = points }
  tellWaves(player)
  tellPoints(player, type)
end
