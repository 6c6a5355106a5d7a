-- The hegemony, for which all guilds fight on Sunday evenings. A guild wins points by the power of its members, second by
-- second, and by what they slay. The one with the most points in the end has won, and its leader hands out the prizes.
-- One who lives in town leaves them to the member with the most points.
--   on.victory()     a guild has won it

local guild = actions("alliance_action_req", "OnAllianceResp")
local mission = actions("mission_action_req", "OnMissionResp")

local INSTANCE, EVENING = 4004, 4003  -- rows of the tables instance and daily
local LEADER, NO_RIGHT = 1, 35834
local WAITS, HANDED_OUT = 0, 1  -- what becomes of a prize
local SHOWN = 4  -- guilds
local POWER = 6000  -- that wins a point each second

-- ---- The points of an evening

-- Seconds of the day.
local function beginning() return secondAt(tables.daily[EVENING].open_time[1]) end
local function ending() return beginning() + tables.daily[EVENING].time[1] end

-- The points of a Sunday count until they are settled, which may be days later.
local function pointsOfMember(character)
  local won = character.hegemony
  return won and won.day == lastSunday() and won.points or 0
end

local function pointsOf(one)
  local secondsSince = secondOfDay() + 86400 * (serverDay() - lastSunday())
  local secondsFought = math.max(math.min(secondsSince, ending()) - beginning(), 0)
  local sum = math.floor(forceOfGuild(one) * secondsFought / POWER)
  for _, member in ipairs(one.members) do sum = sum + pointsOfMember(known(member.dbid)) end
  return sum
end

-- Of two with the same points the stronger one is first.
local function ranked()
  local rows = {}
  for byPower, one in ipairs(guilds()) do rows[byPower] = { guild = one, points = pointsOf(one), byPower = byPower } end
  table.sort(rows, function(a, b)
    if a.points ~= b.points then return a.points > b.points end
    return a.byPower < b.byPower
  end)
  return rows
end

local function tellPoints(player)
  local news = { score = pointsOfMember(player.character), others = {} }
  for place, row in ipairs(ranked()) do
    if place <= SHOWN then news.others[place] = { ranking = place, name = row.guild.name, score = row.points } end
    if row.guild.dbid == player.entity.alliance_id then news.ranking, news.alli_score = place, row.points end
  end
  mission.tell(player, "ACTION_MISSION_HEGEMONY_RANK_INFOS", PbHegemonyRankResp(news))
end

-- He fights until the evening is over.
function on.prepared(player, instance)
  if instance.id ~= INSTANCE then return end
  local run, ends = player.run, endOfActivity(tables.daily[EVENING])
  if ends then player:call("SpaceEndTimeResp", ends, run.startedAt) end
  tellPoints(player)
  player.entity:every(5, function(timer)
    if player.run == run then tellPoints(player) else timer:stop() end
  end)
end

function on.slain(player, monsterId)
  if player.run.instance.id ~= INSTANCE then return end
  player.character.hegemony = { day = lastSunday(), points = pointsOfMember(player.character) + healthOf(monsterId) }
  tellPoints(player)
end

-- ---- The victories

local function leaderOf(one)
  for _, member in ipairs(one.members) do
    if member.post == LEADER then return member.dbid end
  end
end

local function lastVictory()
  local strongest = guilds()[1]
  memory.hegemony = memory.hegemony or { wins = 2, guild = strongest.dbid, leader = leaderOf(strongest), prizes = {} }
  return memory.hegemony
end

local function victory()
  local last = lastVictory()
  local winner, leader = guildWith(last.guild), known(last.leader)
  return PbAllianceHegemony { winning_streak = last.wins, winer_alliance_dbid = last.guild,
                              winer_alliance_name = winner and winner.name, hegemony_state = 0, world_level = 10,
                              distribute_items = last.prizes, winner_leader_data = leader and {
                                leader_vocation = leader.values.vocation, leader_name = leader.values.name,
                                leader_dbid = leader.dbid } }
end
guild.ACTION_ALLIANCE_HEGEMONY_REQ = victory

-- Behind the longest row of victories that has its rewards a new one begins.
local function winsOf(guildId)
  local last = lastVictory()
  local goesOn = last.guild == guildId and last.wins + 1 < #tables.hegemony_reward
  return goesOn and last.wins + 1 or 1
end

local function pay(dbid, rewardId)
  for _, stack in ipairs(rewardOf(known(dbid), rewardId)) do bring(dbid, stack.item_id, stack.item_cnt) end
end

local function handOut(prize, dbid)
  prize.disstate = HANDED_OUT
  bring(dbid, prize.item_data.item_id, prize.item_data.item_cnt)
end

local function bestOf(one)
  local best = one.members[1]
  for _, member in ipairs(one.members) do
    if pointsOfMember(known(member.dbid)) > pointsOfMember(known(best.dbid)) then best = member end
  end
  return best.dbid
end

local function handOutInTown()
  local last = lastVictory()
  local winner, leader = guildWith(last.guild), known(last.leader)
  if not winner or not leader or not isOfTown(leader) then return end
  for _, prize in ipairs(last.prizes) do
    if prize.disstate == WAITS then handOut(prize, bestOf(winner)) end
  end
end

-- An earlier version has left the prizes with leaders who live in town.
function on.start()
  if memory.hegemony then handOutInTown() end
end

local function win(one, leader)
  local wins = winsOf(one.dbid)
  local rewards, prizes = tables.hegemony_reward[wins], {}
  for i, stack in ipairs(leader and rewardOf(known(leader), rewards.winning_streak_reward) or {}) do
    prizes[i] = { disstate = WAITS, item_data = stack }
  end
  memory.hegemony = { wins = wins, guild = one.dbid, leader = leader, prizes = prizes }
  if leader then pay(leader, rewards.leader_reward) end
  for _, member in ipairs(one.members) do pay(member.dbid, rewards.alliance_crew_reward) end
  handOutInTown()
  local news = victory()
  for _, player in ipairs(playing()) do guild.tell(player, "ACTION_ALLIANCE_HEGEMONY_REQ", news) end
  fire("victory")
end

-- For those who have fought.
local function sendPrizes()
  for place, row in ipairs(ranked()) do
    for _, member in ipairs(row.guild.members) do
      if pointsOfMember(known(member.dbid)) > 0 then sendPrize(member.dbid, place, "pvp_rank_reward", INSTANCE) end
    end
  end
end

-- How many evenings are over. One that ends while the server is away is made up for.
local function evenings() return weekOf(math.floor((now() + secondsEast - ending()) / 86400) + 1) end

function on.start()
  memory.hegemonies = memory.hegemonies or evenings()
  every(1, function()
    if memory.hegemonies == evenings() then return end
    memory.hegemonies = evenings()
    local best = ranked()[1].guild
    sendPrizes()
    win(best, leaderOf(best))
  end)
end

function guild.ACTION_ALLIANCE_DISTRIBUTE_REQ(player, dbid, items)
  local last = lastVictory()
  if last.leader ~= player.character.dbid then refuse(NO_RIGHT) end
  for _, prize in ipairs(last.prizes) do
    if items[prize.item_data.item_id] and prize.disstate == WAITS then handOut(prize, dbid) end
  end
  return PbDistributeItems { distribute_items = last.prizes }
end

-- His guild has won, and he leads it.
function command.triumph(player) win(guildWith(player.entity.alliance_id), player.character.dbid) end
