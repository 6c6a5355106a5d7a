-- Experience, and the levels that it brings. Kills give what the row of the monster says; quests and dungeons give it as
-- an item, counted in hundredths of the way to the next level.
--   gainExperience(player, amount)
--   experienceBonusOf(player)       the share that a potion adds to what monsters bring
--   on.levelled(player)             he has reached one or more new levels
--   on.slain(player, monsterId)     in a dungeon, where his client fights, or his team

local mission = actions("mission_action_req", "OnMissionResp")

function gainExperience(player, amount)
  local hero = player.entity
  local level, exp = hero.level, (hero.exp or 0) + math.floor(amount)
  while tables.avatar_level[level + 1] and exp >= tables.avatar_level[level].next_level_exp do
    level, exp = level + 1, exp - tables.avatar_level[level].next_level_exp
  end
  local isHighest = not tables.avatar_level[level + 1]
  hero.exp = isHighest and math.min(exp, tables.avatar_level[level].next_level_exp) or exp
  if level == hero.level then return end
  hero.level = level
  fire("levelled", player)
  if hero.cur_hp > 0 then hero.cur_hp = hero.max_hp end
end

-- By their buffs.
local potions = { [554] = 1, [555] = 0.5, [556] = 2 }

function experienceBonusOf(player)
  for buff, bonus in pairs(potions) do
    if player.entity.buffs and player.entity.buffs[buff] then return bonus end
  end
  return 0
end

local function experienceOf(player, monsterId)
  local gain = tables.monster[monsterId] and numbersOf(monsterId, player.entity.level).exp or 0
  return math.floor(gain * (1 + experienceBonusOf(player)))
end

local function tellAccount(player, slain)
  mission.tell(player, "ACTION_MISSION_GET_MONSTER_EXP_ACCOUNT", PbMonExpResp {
    mon_nums = slain.count, exp_account = slain.experience })
end

-- The client keeps the numbers of his last run until it hears of this one.
function on.entered(player) tellAccount(player, { count = 0, experience = 0 }) end

-- Who leaves before the victory uses up no entry, and could come back for the first wave all day long. After twice as
-- many such runs as a day has entries, what he slays is owed to him until the victory.
local function beginCount(player, instance)
  local unfinished, most = player:saved("unfinishedRuns"), 2 * (instance.daily_times or math.huge)
  unfinished[instance.id] = (unfinished[instance.id] or 0) + 1
  return { count = 0, experience = 0, owed = unfinished[instance.id] > most and 0 or nil }
end

local function learn(player, slain, gain)
  if slain.owed then
    slain.owed = slain.owed + gain
    return
  end
  slain.experience = slain.experience + gain
  gainExperience(player, gain)
end

function on.won(player, id)
  local slain, unfinished = player.run.slain, player:saved("unfinishedRuns")
  if not slain then return end
  unfinished[id] = math.max((unfinished[id] or 0) - 1, 0)
  local owed = slain.owed or 0
  slain.owed = nil
  learn(player, slain, owed)
  tellAccount(player, slain)
end

function on.newDay(player) player.character.unfinishedRuns = nil end

-- In a dungeon. Each of its monsters dies once.
local function countKill(player, monsterId, id)
  local run = player.run
  if not run or run.isOver then return end
  run.slain = run.slain or beginCount(player, run.instance)
  local slain = run.slain
  if slain[id] then return end
  slain[id], slain.count = true, slain.count + 1
  learn(player, slain, experienceOf(player, monsterId))
  tellAccount(player, slain)
  fire("slain", player, monsterId)
end

function on.client_mon_die_req(player, monsterId, _, _, id) countKill(player, monsterId, id) end

-- In a team all learn by it, whoever has struck last.
function on.killed(player, monster)
  if monster.pack then
    for _, one in ipairs(monster:viewers()) do countKill(one, monster.monster_id, monster.id) end
  elseif player then
    gainExperience(player, experienceOf(player, monster.monster_id))
  end
end
