-- A run through a dungeon: in, revived, won or lost, and out again. The fight itself is the client's, or that of a team
-- (teamDungeons.lua). For other files:
--   table.insert(entryChecks, function(player, instance, isFree) ... refuse(tip) end)
--   on.loaded(player)                      any map has loaded, after a login, too
--   on.entered(player, instance)  on.prepared(player, instance): that of his run has loaded
--   on.won(player, instanceId, stars)  on.lost_run(player, instanceId)
--   checkEntry(player, instanceId)         all checks; gives the instance
--   enterInstance(player, instanceId [, team [, isFree]])   with all checks. Those who enter with the same number meet
--                                          there. What is free neither needs nor takes an entry.
--   finishRun(player, isWin)               where the server fights: 1 or 0
--   sendHomeLater(player, isWin)           when his run is over
--   sendHomeIn(seconds, player)            unless he has left by then
--   isClientFighting(player)               his client runs the fight here, and only it knows his wounds
--   rewardRuns(player, instanceId, runs)   gives the rewards of so many perfect runs, and returns them as PbMissionItems

local mission = actions("mission_action_req", "OnMissionResp")

local FIELD, PERSONAL_BOSS, GUILDS_BOSS, TREASURE, TRIAL, RUNNER = 1, 10, 14, 23, 29, 73  -- types of instances
local ALL_STARS = 3
local GOLD, DIAMOND, BOUND_DIAMOND = 1, 2, 3
local NO_SUCH_PLACE, LEVEL_TOO_LOW, PAID_TODAY = 33200, 2704, 33208
local PEACE = 1  -- a fight mode
local entrances = { meadow = { 20.5, 31.25 }, heath = { 20.5, 31.25 }, den = { 10, 5 },
                    bottom = { 10, 5 }, guardian = { 10, 5 }, denOfTeams = { 10, 5 },
                    bottomOfTeams = { 10, 5 }, guardianOfTeams = { 10, 5 } }  -- by space; else the client knows

entryChecks = entryChecks or {}

local function entranceOf(map) return table.unpack(entrances[tables.map[map].space_name] or { 0, 0 }) end

-- The client tells nothing of an answer with an error.
function on.refused(player, answer, tip)
  if answer == "OnMissionResp" then player:call("SysInfoResp", tip) end
end

-- ---- in and out

function checkEntry(player, id, isFree)
  local instance = tables.instance[id] or refuse(NO_SUCH_PLACE)
  if player.entity.level < instance.level_limit[1] then refuse(LEVEL_TOO_LOW) end
  for _, check in ipairs(entryChecks) do check(player, instance, isFree) end
  return instance
end

-- Who comes in a mode that the place doesn't allow is at peace there.
local function adaptMode(player, instance)
  local hero, rules = player.entity, tables.inst_type_operate[instance.type]
  if rules and has(rules.fight_mode, hero.fight_mode) then return end
  player.character.modeOutside = hero.fight_mode
  hero.fight_mode = PEACE
end

-- Nobody else finds a dungeon that his client runs, or the server for his team, nor the lair of a personal boss.
function enterInstance(player, id, team, isFree)
  local instance, hero = checkEntry(player, id, isFree), player.entity
  local map = team and mapOfTeams(instance) or instance.map_ids[1]
  local isOwn = instance.is_client_ctrl == 1 or instance.type == PERSONAL_BOSS or isRunHere(map)
  local home = player.run and player.run.home or { map = hero.map, x = hero.x, y = hero.y }
  local x, y = entranceOf(map)
  player:enter(map, x, y, 1, isOwn and map .. " of " .. (team or newId()))
  if instance.type == FIELD then return end
  player.run = { instance = instance, map = map, isOwn = isOwn, isFree = isFree, home = home }
  adaptMode(player, instance)
  if isOwn then hero.cur_hp = hero.max_hp end  -- a dungeon, and each floor of the tower, begins with a rested hero
  player.character.place = home  -- no run outlasts a login
  fire("entered", player, instance)
end

function isClientFighting(player)
  local run = player.run
  return run and run.instance.is_client_ctrl == 1 and not isRunHere(run.map)
end

-- Outside he fights in the same mode as before, also when he has quit in a dungeon.
function on.arrive(player)
  -- The server knows of no wounds from there, but he may wear something else now.
  if isClientFighting(player) then player.entity.cur_hp = player.entity.max_hp end
  player.run = nil
  local character = player.character
  if character.modeOutside then player.entity.fight_mode = character.modeOutside end
  character.modeOutside = nil
end

local function leave(player)
  local home = player.run and player.run.home or { map = 1, x = entrances.meadow[1], y = entrances.meadow[2] }
  player:enter(home.map, home.x, home.y)
end
mission.ACTION_QUIT_MISSION = leave

local function startClock(player)
  local run = player.run
  if run.startedAt then return end
  run.startedAt = math.floor(now())
  player:call("SpaceEndTimeResp", run.startedAt + (run.instance.time_lose or 0) // 1000, run.startedAt)
  fire("prepared", player, run.instance)
end

local function startClocks(map)
  for _, player in ipairs(playing(map)) do
    if player.run.hasLoaded then startClock(player) end
  end
end

local function isLoading(map)
  for _, player in ipairs(playing(map)) do
    if not player.run.hasLoaded then return true end
  end
end

-- The clock starts when his map has loaded. Those who have come together begin together, but nobody waits for long.
function mission.ACTION_PLAYER_PREPARED(player)
  fire("loaded", player)
  local run, map, patience = player.run, player.map, 10
  if not run or run.hasLoaded then return end
  run.hasLoaded = true
  if not run.isOwn then return startClock(player) end
  if isLoading(map) then after(patience, function() startClocks(map) end) else startClocks(map) end
end

-- ---- revivals, which the client has granted already

function Player:goToEntrance()
  local x, y = entranceOf(self.run and self.run.map or self.entity.map)
  if x > 0 then self.entity:teleport(x, y) end
end
function mission.ACTION_MISSION_CLIENT_TELEPORT_SPAWNPOINT(player) player:goToEntrance() end

function mission.ACTION_CLIENT_REVIVE_COST_ITME(player, count)
  local costs = player.run and player.run.instance.relive_cost
  if not costs then return end
  local cost = costs[math.max(1, math.min(count, #costs))]
  spendDiamonds(player, math.min(cost, owned(player, BOUND_DIAMOND) + owned(player, DIAMOND)))
end

-- ---- the result

-- The map says within how many seconds each number of stars is won.
local function starsFor(run)
  local rules = tables.map[run.map].score_rule
  if not rules then return ALL_STARS end
  for stars = ALL_STARS, 2, -1 do
    if now() - run.startedAt <= rules[stars][1] then return stars end
  end
  return 1
end

-- What VIP rights add, in per cent.
local function bonusOf(player, instanceId)
  if tables.instance[instanceId].type ~= TRIAL then return 0 end
  return tonumber(tables.vip_sys[12]["vip_" .. (player.entity.vip_right_level or 0)])
end

-- While the festival lasts, some dungeons pay more.
local function festivalFactor(instanceId)
  for _, row in pairs(tables.instance_doubling_reward) do
    for _, id in ipairs(row.instance_id) do
      if id == instanceId and isFestive(row) then return row.value end
    end
  end
  return 1
end

function rewardRuns(player, instanceId, runs, stars)
  local row, rewards = (tables.instance_reward or {})[instanceId * 1000 + 1], {}
  local grade = ({ "reward_b", "reward_a", "reward_s" })[stars or ALL_STARS]
  local share = (100 + bonusOf(player, instanceId)) * festivalFactor(instanceId)
  for _, id in ipairs(row and row[grade] or {}) do
    for _, gain in ipairs(rewardOf(player.character, id)) do
      local count = gain.item_cnt * runs * share // 100
      give(player, gain.item_id, count)
      table.insert(rewards, { item_id = gain.item_id, item_num = count })
    end
  end
  return rewards
end

-- Whether this victory is paid. Where nothing else limits them, only the first of a day is, in the trial that on each
-- floor. A guild has to summon its boss each time.
local function claimReward(player, instance)
  if instance.daily_times or instance.type == GUILDS_BOSS then return true end
  local paid, deed = player:saved("paidToday"), instance.id .. "/" .. (player.run.floor or 0)
  if not paid[deed] then
    paid[deed] = true
    return true
  end
  player:call("SysInfoResp", PAID_TODAY)
  return false
end
function on.newDay(player) player.character.paidToday = nil end

function sendHomeIn(seconds, player)
  local run = player.run
  after(seconds, function()
    if player.run == run then leave(player) end
  end)
end

-- He may look around for as long as the instance says; without such a time he leaves when he wants to.
function sendHomeLater(player, isWin)
  local run = player.run
  if not run or not run.instance.end_wait then return end
  mission.tell(player, "ACTION_MISSION_PRE_RESULT", PbMissionResult { map_id = run.map, is_win = isWin })
  sendHomeIn(run.instance.end_wait, player)
end

function finishRun(player, isWin)
  local run = player.run
  if run and run.instance.type == RUNNER and not run.isOver then
    run.isOver = true
    if claimReward(player, run.instance) then award(player, { { item_id = GOLD, item_cnt = 200 } }) end
    return
  end
  if not run or not run.startedAt or run.isOver then return end
  run.isOver = true
  player:call("SpaceEndTimeResp", 0, 0)  -- no clock runs on, and no star is lost any more
  local result = { mission_id = run.instance.id, is_win = isWin }
  if isWin == 1 then
    result.star = starsFor(run)
    local runs = luckOf(player)
    result.all_rewards = claimReward(player, run.instance) and rewardRuns(player, run.instance.id, runs, result.star) or nil
    fire("won", player, run.instance.id, result.star)
  else
    fire("lost_run", player, run.instance.id)
  end
  if run.instance.type == TRIAL then result.star = run.floor end  -- the floor that he has reached
  sendHomeLater(player, isWin)
  if run.instance.type == TREASURE and not result.all_rewards then return end  -- his client would list nothing
  mission.tell(player, "ACTION_MISSION_SETTLE_REWARD", PbMissionReward(result))
end

function mission.ACTION_FINISH_CLIENT_MISSION(player, isWin)
  finishRun(player, isWin)
  return false
end
