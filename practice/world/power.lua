-- What a character is worth in a fight: the sum of all that he has. Each feature adds what its own things bring:
--   function on.brings(character, sum) addEffect(sum, tables.realm[10].effect) end
-- Strangers have no bags.
--   addSkills(sum, skills, level)   what the passive skills bring that something has learnt by its level; a cell such
--                             as { { 11, 12 }, { 2, 4 } } names the skills and their levels
--   strengthOf(character)     his eight attributes: attack, penetration, aim, luck, health, defence, dodge, resistance
--   powerOf(strength)         what they are worth together
--   renewStrength(player)     after something that he hasn't asked for, such as a title; a request does it by itself
--   on.stronger(player)       one of them has changed

local ATTACK, HEALTH = 1, 5
local BASE_ATTACK, BASE_HEALTH, ATTACK_RATE = 21, 25, 51
local ATTRIBUTES = 8

-- `effectId` is a row of attri_effect; 0 and an unknown one bring nothing.
function addEffect(sum, effectId, times)
  local effect = tables.attri_effect[effectId]
  for i, id in ipairs(effect and effect.attri_ids or {}) do sum[id] = (sum[id] or 0) + effect.attri_values[i] * (times or 1) end
end

function addSkills(sum, skills, level)
  for i, id in ipairs(skills[1]) do
    if level >= skills[2][i] then addEffect(sum, tables.passive_spell[id].attri_effect) end
  end
end

function healthAt(level) return 700 + 200 * level end

local function broughtTo(character)
  local sum = {}
  fire("brings", character, sum)
  return sum
end

function strengthOf(character)
  local sum, all = broughtTo(character), {}
  for id = 1, ATTRIBUTES do all[id] = sum[id] or 0 end
  local level = character.values.level or 1
  all[ATTACK] = (20 + 10 * level + all[ATTACK] + (sum[BASE_ATTACK] or 0)) * (1 + (sum[ATTACK_RATE] or 0))
  all[HEALTH] = healthAt(level) + all[HEALTH] + (sum[BASE_HEALTH] or 0)
  return all
end

-- By the client's own formula, so that a piece of gear adds what its description says.
function powerOf(strength)
  local sum = 0
  for id, value in ipairs(strength) do sum = sum + (id == HEALTH and value / 20 or value) end
  return math.ceil(sum * tables.global_params[1052].value / 2)
end

-- What he gains or loses in health by his things counts at once.
local function renewHealth(player, health)
  local character, hero = player.character, player.entity
  local gained = health - (character.health or healthAt(hero.level))
  character.health = health
  if gained == 0 then return end
  local most = math.max(hero.max_hp + gained, 1)
  if isClientFighting(player) then return hero:set { max_hp = most } end  -- other armour closes no wounds
  hero:set { max_hp = most, cur_hp = hero.cur_hp > 0 and math.max(math.min(hero.cur_hp + gained, most), 1) or 0 }
end

local function renew(player)
  local strength = strengthOf(player.character)
  local power, attributes = powerOf(strength), table.concat(strength, ",")
  renewHealth(player, math.floor(strength[HEALTH]))
  local isSame = player.entity.fight_force == power and (player.attributes or attributes) == attributes
  player.attributes = attributes
  if isSame then return end
  fire("stronger", player)  -- first: the sheet draws his attributes anew when it hears of his power
  player.entity.fight_force = power
end

function on.create(_, character)
  character.values.fight_force = character.values.fight_force or powerOf(strengthOf(character))
end
function on.play(player)
  local hero = player.entity
  renew(player)
  hero.cur_hp = math.min(hero.cur_hp, hero.max_hp)  -- he may have left the game in a dungeon, with other armour
end
function on.levelled(player) renew(player) end
function renewStrength(player)
  if player.session and player.character then renew(player) end  -- townspeople don't grow
end
on.granted = renewStrength

-- For journeys: what his things bring him, by attribute.
function command.brought(player) return broughtTo(player.character) end
