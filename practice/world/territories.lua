-- The territories: three that guilds hold, and the map that servers fight for. Their bosses are those of bosses.lua,
-- and each that falls adds to somebody's score.

local manor = actions("territory_action_req", "OnTerritoryResp")
local alliance = actions("alliance_action_req", "OnAllianceResp")
local cross = actions("crossterritory_action_req", "OnCrossTerritoryResp")

local OURS, SERVERS_MAP = 1, 26  -- the server, and a type of instances
local NOTHING, TO_TAKE = 35811, 3  -- an error; a kind of news about a title
local REWARD_HOURS = 1300  -- a global parameter

-- ---- The territories of guilds: who holds each, and with what score

local function held()
  if not memory.territories then
    local strongest = guilds()
    memory.territories = { { guild = strongest[1].dbid, score = 3200 }, { guild = strongest[2].dbid, score = 800 } }
  end
  return memory.territories
end

local function guildOf(territory)
  for rank, guild in ipairs(guilds()) do
    if territory and guild.dbid == territory.guild then return guild, rank end
  end
end

function guildOfTerritory(id) return (guildOf(held()[id])) end  -- for other files

local function territoryOf(player)
  for id = 1, 3 do
    local one = held()[id]
    if one and one.guild == player.entity.alliance_id then return id, one end
  end
end

local function force(member) return known(member.dbid).values.fight_force or 0 end

local function fighters(guild)
  local ranked = table.move(guild.members, 1, #guild.members, 1, {})
  table.sort(ranked, function(a, b) return force(a) > force(b) end)
  return ranked
end

-- ---- The settlement, every midnight; one that has passed while the server was away is made up for

-- The title that a territory has for a member of this rank.
local function titleOf(id, rank)
  local territory = tables.alliance_territory[id]
  local places, ranks = table.unpack(territory.rank_range)
  for i, place in ipairs(places) do
    if rank >= ranks[i][1] and rank <= ranks[i][2] then return territory.post_title[place] end
  end
end

-- The three strongest guilds get the territories. A score lasts for as long as its guild stays.
local function settle()
  local last, titles = memory.territoryTitles or {}, {}  -- by the dbids of their owners
  for id, guild in ipairs(table.move(guilds(), 1, 3, 1, {})) do
    if not held()[id] or held()[id].guild ~= guild.dbid then held()[id] = { guild = guild.dbid, score = 0 } end
    for rank, member in ipairs(fighters(guild)) do
      local title = titleOf(id, rank)
      titles[member.dbid] = title and { territory = id, rank = rank, title = title }
    end
  end
  memory.territoryTitles = titles
  for dbid, old in pairs(last) do
    if not titles[dbid] or titles[dbid].title ~= old.title then loseTitle(dbid, old.title) end
  end
end

-- He is told once a login, and takes it when he closes that box.
local function newTitle(player)
  local won = (memory.territoryTitles or {})[player.character.dbid]
  if not won or hasTitle(player, won.title) or player.hasHeardOf == won then return false end
  player.hasHeardOf = won
  return PbAllianceTitle { rank_id = won.rank, title_id = won.title, territory_id = won.territory, notice_type = TO_TAKE }
end
alliance.ACTION_ALLIANCE_TITLE_CHECK_REQ = newTitle

function alliance.ACTION_ALLIANCE_TITLE_GAIN_REQ(player)
  local won = (memory.territoryTitles or {})[player.character.dbid]
  if won and not hasTitle(player, won.title) then command.title(player, won.title) end
  return false
end

function on.start()
  memory.territoryDay = memory.territoryDay or serverDay()
  every(1, function()
    if memory.territoryDay == serverDay() then return end
    memory.territoryDay = serverDay()
    settle()
    for _, player in ipairs(playing()) do
      answerUnasked(player, "territory_action_req", "ACTION_TERRITORY_DATAS_REQ")
      local title = newTitle(player)
      if title then alliance.tell(player, "ACTION_ALLIANCE_TITLE_CHECK_REQ", title) end
    end
  end)
end

-- ---- What their panels show

function manor.ACTION_TERRITORY_DATAS_REQ(player)
  local answer = { areas = {}, alliance_rank = 0, fight_rank = 0 }
  for id = 1, 3 do
    local guild = guildOf(held()[id])
    if guild then
      table.insert(answer.areas, { territory_id = id, alliance_dbid = guild.dbid, alliance_name = guild.name })
    end
  end
  local own, rank = guildOf { guild = player.entity.alliance_id }
  if own then
    answer.alliance_rank = rank
    for place, member in ipairs(fighters(own)) do
      if member.dbid == player.character.dbid then answer.fight_rank = place end
    end
  end
  return PbTerritoryAreas(answer)
end

local function scoreOf(id, territory)
  local guild = guildOf(territory)
  return PbTerritoryScore { territory_id = id, territory_score = territory and territory.score,
                            alliance_name = guild and guild.name }
end

function manor.ACTION_TERRITORY_SCORE_REQ(player)
  local id, territory = territoryOf(player)
  return scoreOf(id or 0, territory)
end

function manor.ACTION_TERRITORY_SCORE_BY_ID_REQ(_, id) return scoreOf(id, held()[id]) end

function manor.ACTION_TERRITORY_FIGHT_RANK_REQ(_, id, count)
  local guild, ranks = guildOf(held()[id]) or refuse(NOTHING), {}
  for rank, member in ipairs(fighters(guild)) do
    if rank > count then break end
    ranks[rank] = { member_dbid = member.dbid, member_name = known(member.dbid).values.name, member_rank = rank,
                    member_fight = force(member) }
  end
  return PbFightRankDatas { rank_datas = ranks }
end

-- ---- The map of the servers: where they begin, what they have won, and what they hold

local entries = { [1] = 1, [2] = 2, [3] = 5, [4] = 6 }  -- by server
local REWARD = 94001

function on.play(player) player.entity.server_id = OURS end

-- Their points by territory and server. Who has the most when a territory is settled holds it until the next time.
local function contest()
  memory.contest = memory.contest or {
    scores = { [11] = { [1] = 90 }, [12] = { [1] = 320, [2] = 180, [3] = 40 }, [13] = { [3] = 40 }, [21] = { [1] = 60, [2] = 150 } } }
  local one, settlement = memory.contest, timesOf(REWARD_HOURS)
  if one.settlement == settlement then return one end
  one.settlement, one.holders = settlement, {}
  for territory, scores in pairs(one.scores) do
    for server in ipairs(entries) do
      if (scores[server] or 0) > (scores[one.holders[territory]] or 0) then one.holders[territory] = server end
    end
  end
  return one
end

-- A holder is rewarded anew at each of these hours.
local function hasDrawn(player, territory)
  return player:saved("territoryRewards")[territory] == timesOf(REWARD_HOURS)
end

function cross.ACTION_CROSS_TERRITORY_INFO_REQ(player)
  local map = { init_occupy = {}, occupy_data = {}, fight_datas = {}, occupy_reward = {} }
  for server, territory in pairs(entries) do
    table.insert(map.init_occupy, { territory_id = territory, server_id = server })
  end
  for territory, server in pairs(contest().holders) do
    table.insert(map.occupy_data, { territory_id = territory, server_id = server })
    if server == OURS and not hasDrawn(player, territory) then
      table.insert(map.occupy_reward, { territory_id = territory, server_id = server, reward_id = REWARD })
    end
  end
  for territory, scores in pairs(contest().scores) do
    for server, score in pairs(scores) do
      table.insert(map.fight_datas, { territory_id = territory, server_id = server, occ_score = score })
    end
  end
  return PbCrossTerritoryData(map)
end

function cross.ACTION_CROSS_TERRITORY_DATA_REQ(player, territory)
  return PbFixTerritoryData { territory_id = territory, server_id = contest().holders[territory] or 0,
                              self_score = player:saved("territoryScores")[territory] or 0 }
end

local rivals = { "Falk", "Dorian", "Anna", "Edda", "Bertram", "Clara", "Ilse" }

local function people(points)
  local rows = {}
  for rank, name in ipairs(rivals) do
    rows[rank] = { rank_index = rank, role_dbid = 100 + rank, role_name = name, server_id = (rank - 1) % 4 + 1,
                   show_value = points // rank, role_realm = 1 }
  end
  return rows
end

local function firstThree(rows) return table.move(rows, 1, 3, 1, {}) end

function cross.ACTION_CROSS_TERRITORY_SHOW_REQ(player, territory)
  if hasDrawn(player, territory) then refuse(NOTHING) end
  return PbCrossTerritoryReward { territory_id = territory, score_datas = firstThree(people(900)),
                                  kills_datas = firstThree(people(60)) }
end

function cross.ACTION_CROSS_TERRITORY_REWARD_REQ(player, territory)
  if hasDrawn(player, territory) or contest().holders[territory] ~= OURS then refuse(NOTHING) end
  player:saved("territoryRewards")[territory] = timesOf(REWARD_HOURS)
  payReward(player, tables.cross_territory[territory].reward)
  return PbOccupyReward { territory_id = territory, server_id = OURS, reward_id = 0 }
end

function cross.ACTION_CROSS_TERRITORY_RANK_REQ(player, kind)
  local POINTS = 2
  local week = player:saved("territoryWeek", { score = 0, drawn = {} })
  return PbCrossRankDatas { rank_type = kind, rank_datas = people(kind == POINTS and 4200 or 130), self_datas = {
    rank_index = 0, role_name = player.entity.name, server_id = OURS, role_realm = 1,
    show_value = kind == POINTS and week.score or 0 } }
end

-- ---- The player's score of the week, and its chests

local function week(player)
  local own = player:saved("territoryWeek", { score = 0, drawn = {} })
  return PbSelfKillData { kill_score = own.score, gain_scores = own.drawn }, own
end

function cross.ACTION_CROSS_TERRITORY_SCORE_REQ(player) return (week(player)) end

function on.newDay(player, lastDay)
  if isNewWeek(lastDay) then player.character.territoryWeek = nil end
end

local function rewardOfChest(score)
  for needed, reward in tables.global_params[1354].value:gmatch("(%d+):(%d+)") do
    if tonumber(needed) == score then return tonumber(reward) end
  end
end

function cross.ACTION_CROSS_TERRITORY_SCORE_BOX_REQ(player, score)
  local _, own = week(player)
  local reward = rewardOfChest(score) or refuse(NOTHING)
  if has(own.drawn, score) or own.score <= score then refuse(NOTHING) end
  table.insert(own.drawn, score)
  payReward(player, reward)
  return (week(player))
end

function command.territoryScore(player, score)
  local _, own = week(player)
  own.score = score
end

-- ---- What a boss is worth

local function territoryOn(instance, territories)
  for id, territory in pairs(territories) do
    if territory.mission == instance then return id end
  end
end

-- On the map of the servers its points are his and those of his server, in the territory where it fell.
local function winPoints(player, boss)
  local _, ofWeek = week(player)
  local id, points = territoryOn(boss.instance, tables.cross_territory), boss.rank_personal
  local own, servers = player:saved("territoryScores"), contest().scores
  ofWeek.score, own[id] = ofWeek.score + points, (own[id] or 0) + points
  servers[id] = servers[id] or {}
  servers[id][OURS] = (servers[id][OURS] or 0) + points
  answerUnasked(player, "crossterritory_action_req", "ACTION_CROSS_TERRITORY_INFO_REQ")
  answerUnasked(player, "crossterritory_action_req", "ACTION_CROSS_TERRITORY_DATA_REQ", id)
end

function on.rewarded(player, boss)
  if tables.instance[boss.instance].type == SERVERS_MAP then winPoints(player, boss) end
end

-- Of a guild's territory; nothing for another map, and while nobody holds it.
local function heldOn(instance) return held()[territoryOn(instance, tables.alliance_territory)] end

-- Its score grows whoever has beaten the boss.
function on.killed(_, monster)
  local territory = monster.boss and heldOn(monster.boss.instance)
  if territory then territory.score = territory.score + 100 end
end

function isHolderOn(instance, player)  -- for other files
  local territory = heldOn(instance)
  return territory ~= nil and territory.guild == player.entity.alliance_id
end

-- The player's guild takes a territory from its holder.
function command.holdTerritory(player, id, score)
  held()[id] = { guild = player.entity.alliance_id, score = score }
end
