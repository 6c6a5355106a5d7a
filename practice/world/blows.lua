-- What a blow takes from its victim, by the formula with which the client computes the fights in dungeons.
--   damageOf(attacker, victim, action)     the health that it takes, and what the clients show: a miss, a hit, a lucky hit

local ATTACK, PENETRATION, AIM, LUCK, HEALTH, DEFENCE, DODGE, RESISTANCE = 1, 2, 3, 4, 5, 6, 7, 8
local MISS, HIT, LUCKY_HIT = 0, 1, 5
local strengthByLevel = {}

-- Of a player's avatar, of a monster, and of those whom nobody plays.
local function strengthIn(fighter)
  if fighter.type == "Monster" then return strengthOfMonster(fighter.monster_id, fighter.monster_level) end
  if fighter.player then return strengthOf(fighter.player.character) end
  local level = fighter.level or 1
  strengthByLevel[level] = strengthByLevel[level] or strengthOf { values = { level = level } }
  return strengthByLevel[level]
end

local function dodges(by, to)
  local aimed = 1 + by[AIM] / (by[LUCK] + by[PENETRATION] + by[ATTACK])
  return math.random() < 1 - aimed / (1 + to[DODGE] / (to[DEFENCE] + to[HEALTH] / 20))
end

local function isLucky(by, to)
  local luck = 1 + by[LUCK] / (by[PENETRATION] + by[ATTACK])
  return math.random() < luck / (1 + to[RESISTANCE] / (to[DODGE] + to[DEFENCE] + to[HEALTH] / 20)) - 1
end

local function parried(by, to)
  return math.max(0, 1 - (1 + by[PENETRATION] / by[ATTACK]) / (1 + to[DEFENCE] / (to[HEALTH] / 20)))
end

function damageOf(attacker, victim, action)
  local by, to = strengthIn(attacker), strengthIn(victim)
  if dodges(by, to) then return 0, MISS end
  local spread = tonumber(tables.global_params[1034].value) * (2 * math.random() - 1)
  local damage = by[ATTACK] * (1 + spread) * (action.dmg_rate_lvl_factors or { 0 })[1]
                 + (action.dmg_add_lvl_factors or { 0 })[1]
  local encouragement = attacker.player and encouragementOf(attacker.player) or 0
  damage = damage * (1 - parried(by, to)) * (1 + encouragement)
  if isLucky(by, to) then return math.ceil(2 * damage), LUCKY_HIT end
  return math.ceil(damage), HIT
end
