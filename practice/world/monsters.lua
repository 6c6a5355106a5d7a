-- Monsters as their rows describe them.

-- The eight attributes of a fighter, as power.lua lists them. The table monster_value numbers them from 341 on.
local beforeTheFirst, health = 340, 5

-- The row of its values. A guardian has one for each level of the player whom he meets, from 1001 on.
function numbersOf(kind, playersLevel)
  return tables.monster_value[tables.monster[kind].monster_value_id or 1000 + (playersLevel or 1)]
end

function strengthOfMonster(kind, playersLevel)
  local monster, strength = tables.monster[kind], { 0, 0, 0, 0, 0, 0, 0, 0 }
  local numbers = numbersOf(kind, playersLevel)
  for i, attribute in ipairs(numbers.attri_ids) do strength[attribute - beforeTheFirst] = numbers.attri_values[i] end
  for i, attribute in ipairs(monster.attri_adj_ids or {}) do
    local place = attribute - beforeTheFirst
    strength[place] = strength[place] * monster.attri_adj_values[i]
  end
  return strength
end

function healthOf(kind, playersLevel) return math.floor(strengthOfMonster(kind, playersLevel)[health]) end

function nameOfMonster(kind) return tables.chinese[tables.monster[kind].name_id].content end

-- An enemy of the players, in full health. `values` hold over those of its row.
function spawnMonster(kind, map, x, y, values, playersLevel)
  local all = { monster_id = kind, monster_level = numbersOf(kind, playersLevel).monster_level,
                max_hp = healthOf(kind, playersLevel), scale = 10, camp_pve_type = 2 }
  for name, value in pairs(values or {}) do all[name] = value end
  all.cur_hp = all.cur_hp or all.max_hp
  return spawn("Monster", map, x, y, all)
end

-- The same at a place of its own, where the next one appears some seconds after its death.
function settleMonster(kind, map, x, y, values)
  spawnMonster(kind, map, x, y, values).comeBack = function() settleMonster(kind, map, x, y, values) end
end

-- Nothing falls of which he has enough: the potions of a long hunt would fill his bag.
local enough = 30

local function lootFor(player, items)
  local wanted = {}
  for _, item in ipairs(items) do
    if owned(player, item) < enough then table.insert(wanted, item) end
  end
  return dropsOf(wanted)
end

function on.killed(player, monster)
  if player and monster.loot then
    player.prey = (player.prey or 0) + 1
    player:spray(monster, lootFor(player, monster.loot))
  end
  if monster.comeBack then after(8, monster.comeBack) end
end

-- Whom a player strikes strikes back: with its first skill while he stands near; with the second, which he sees coming,
-- when he shoots from afar. What it does out of anger is a timer.
local reach, pause, sight = 3, 2, 10

local function calm(fighter)
  if fighter.anger then fighter.anger:stop() end
  fighter.anger = nil
end

-- Who has fallen, or has lost his connection, stands nowhere.
function standsOn(map, fighter)
  return fighter.map == map and not fighter.isHidden and (fighter.cur_hp or 0) > 0
end

local function isWithin(metres, one, other) return standsOn(one.map, other) and one:distance(other) <= metres end
local function isNear(one, other) return isWithin(reach, one, other) end

local function strikeAfar(fighter, skill, enemy)
  if not skill or now() < (fighter.strikesAfarAt or 0) or not isWithin(sight, fighter, enemy) then return end
  fighter.strikesAfarAt = now() + tables.spell[skill].cd[1] / 1000
  castSkill(fighter, skill, enemy)
end

-- Whom everybody has left is whole again, and owes its prey to nobody: nobody finishes it with his next life. A guild's
-- boss keeps its wounds, which are what its fight is about.
local function isLeft(fighter) return #foesAround(fighter, fighter, sight) == 0 end
local function recover(fighter)
  if fighter.cur_hp > 0 and not fighter.isOfGuild then fighter:set { cur_hp = fighter.max_hp, drop_owner_id = 0 } end
end

function on.struck(attacker, victim)
  local skills = victim.type == "Monster" and tables.monster[victim.monster_id].skill_ids
  if not skills or not attacker.player then return end
  if not victim.enemy or not isNear(victim, victim.enemy) then victim.enemy = attacker end
  if victim.anger then return end
  victim.anger = victim:every(pause, function()
    local enemy = victim.enemy
    if victim.cur_hp > 0 and enemy then
      if isNear(victim, enemy) then return castSkill(victim, skills[1], enemy) end
      strikeAfar(victim, skills[2], enemy)
    end
    victim.enemy = nil
    if not isLeft(victim) then return end
    recover(victim)
    calm(victim)
  end)
end

-- At once, as the last one whom it has slain may get up on the spot.
function on.struck(attacker, victim)
  if attacker.type == "Monster" and victim.cur_hp == 0 and isLeft(attacker) then recover(attacker) end
end

-- Others go for whomever they see, from now on until they leave this map. Townspeople can fight like that, too: beside a
-- friend, whom they follow when there is nobody to fight.
local step, speed = 0.5, 3

local function approach(hunter, other)
  local share = math.min(1, step * speed / hunter:distance(other))
  hunter:move(hunter.x + share * (other.x - hunter.x), hunter.y + share * (other.y - hunter.y))
end

function hunt(hunter, skill, friend)
  local map, strikesAt = hunter.map, 0
  calm(hunter)
  hunter.anger = hunter:every(step, function()
    if hunter.map ~= map then return calm(hunter) end
    if hunter.cur_hp == 0 then return end
    local prey = foesAround(hunter, hunter, sight)[1]
    local goal = prey or friend and friend.map == map and friend
    if goal and hunter:distance(goal) >= reach then return approach(hunter, goal) end
    if not prey or now() < strikesAt then return end
    strikesAt = now() + pause
    castSkill(hunter, skill, prey)
  end)
end

-- For journeys: so many metres from the player.
local function beside(kind, scale)
  return function(player, dx, dy, hp)
    local hero = player.entity
    return spawnMonster(kind, hero.map, hero.x + dx, hero.y + dy, { max_hp = hp, scale = scale }).id
  end
end

function command.prey(player) return player.prey or 0 end  -- what has fallen by his own hand
command.wolf = beside(101, 10)
command.boss = beside(109, 16)

function command.nearestMonster(player)
  local all = entities(player.map, "Monster")
  table.sort(all, function(a, b) return a:distance(player.entity) < b:distance(player.entity) end)
  return all[1].id
end
