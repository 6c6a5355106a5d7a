-- Monsters as their rows describe them.

local health = 25  -- the attribute

function healthOf(kind)
  local numbers = tables.monster_value[tables.monster[kind].monster_value_id]
  for i, attribute in ipairs(numbers.attri_ids) do
    if attribute == health then return math.floor(numbers.attri_values[i]) end
  end
end

-- An enemy of the players, in full health. `values` hold over those of its row.
function spawnMonster(kind, map, x, y, values)
  local numbers = tables.monster_value[tables.monster[kind].monster_value_id]
  local all = { monster_id = kind, monster_level = numbers.monster_level, max_hp = healthOf(kind), scale = 10, camp_pve_type = 2 }
  for name, value in pairs(values or {}) do all[name] = value end
  all.cur_hp = all.cur_hp or all.max_hp
  return spawn("Monster", map, x, y, all)
end

-- The same at a place of its own, where the next one appears some seconds after its death.
function settleMonster(kind, map, x, y, values)
  spawnMonster(kind, map, x, y, values).comeBack = function() settleMonster(kind, map, x, y, values) end
end

function on.killed(player, monster)
  if player and monster.loot then player:spray(monster, monster.loot) end
  if monster.comeBack then after(8, monster.comeBack) end
end

-- Whom a player strikes strikes back, for as long as he stands near.
local reach, pause = 3, 2

local function isNear(one, other)
  return one.map == other.map and (other.cur_hp or 0) > 0 and one:distance(other) <= reach
end

function on.struck(attacker, victim)
  local skills = victim.type == "Monster" and tables.monster[victim.monster_id].skill_ids
  if not skills or not attacker.player or victim.anger then return end
  victim.anger = victim:every(pause, function()
    if victim.cur_hp > 0 and isNear(victim, attacker) then return castSkill(victim, skills[1], attacker) end
    victim.anger:stop()
    victim.anger = nil
  end)
end

-- For journeys: so many metres from the player.
local function beside(kind, scale)
  return function(player, dx, dy, hp)
    local hero = player.entity
    return spawnMonster(kind, hero.map, hero.x + dx, hero.y + dy, { max_hp = hp, scale = scale }).id
  end
end

command.wolf = beside(101, 10)
command.boss = beside(109, 16)

function command.nearestMonster(player)
  local all = entities(player.map, "Monster")
  table.sort(all, function(a, b) return a:distance(player.entity) < b:distance(player.entity) end)
  return all[1].id
end
