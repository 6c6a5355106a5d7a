-- The casts of the maps where the server fights. A skill here has one action; every region counts as a circle.

local inCoolDown, keenEyeLevel = 112, 10

local function cm(metres) return math.floor(metres * 100 + 0.5) end

local function first(list) return list and list[1] end

local function tell(creature, ...)
  for _, player in ipairs(creature:viewers()) do player:call(...) end
end

local PEACE, FORCE = 1, 2

local function areAllied(one, other)
  local function share(group) return (one[group] or 0) ~= 0 and one[group] == other[group] end
  return share "alliance_id" or share "team_id"
end

-- Avatars and monsters fight each other; a player's fight mode says whether he strikes other avatars, too. Pets, which
-- belong to a player, are spared.
local function isFoe(caster, other)
  if (other.avatar_id or 0) > 0 then return false end
  if caster.type == "Monster" or other.type == "Monster" then return caster.type ~= other.type end
  local mode = caster.player and caster.fight_mode or PEACE
  return caster ~= other and mode ~= PEACE and not (mode == FORCE and areAllied(caster, other))
end

-- Those whom it can hit within so many metres of a point, the nearest first.
function foesAround(caster, point, reach)
  local found = {}
  for _, other in ipairs(entities(caster.map)) do
    local isFighter = other.type == "Avatar" or other.type == "Monster"
    if isFighter and (other.cur_hp or 0) > 0 and other:distance(point) <= reach and isFoe(caster, other) then
      table.insert(found, other)
    end
  end
  table.sort(found, function(a, b) return a:distance(point) < b:distance(point) end)
  return found
end

-- So many metres from one place towards another, as an offset.
local function towards(from, to, metres)
  local dx, dy = to.x - from.x, to.y - from.y
  local length = math.max(math.sqrt(dx * dx + dy * dy), 0.01)
  return dx / length * metres, dy / length * metres
end

-- `caster` may be nobody.
function hurt(caster, victim, damage)
  damage = math.min(damage, victim.cur_hp)
  victim.cur_hp = victim.cur_hp - damage
  if caster then fire("struck", caster, victim, damage) end
  if victim.cur_hp > 0 then return end
  if victim.player then return victim.player:die(caster and (caster.name or nameOfMonster(caster.monster_id))) end
  local killer = caster and caster.player
  victim.state_cell = (victim.state_cell or 0) | 1
  fire("killed", killer and killer.session and killer or nil, victim)  -- who lives in town gains nothing by it
  victim:every(2, function() victim:remove() end)
end

-- `action` says what it does. The clients know it as the action `shownAs` of the skill.
local function judge(caster, skillId, action, origin, shownAs)
  local knock = first(action.target_mov_arg)
  local victims = foesAround(caster, origin, (first(action.attack_region_arg) or 0) / 100)
  local units = {}
  for i, victim in ipairs(victims) do
    local x, y = victim.x - caster.x, victim.y - caster.y
    local damage, outcome = damageOf(caster, victim, action)
    local push = damage > 0 and not victim.isHeavy and knock  -- else a boss would end in a wall
    local dx, dy = towards(caster, victim, (push or 0) / 100)
    units[i] = { target_id = victim.id, damage = damage, events = outcome, can_move = push and 1 or 0,
                 offset_x = cm(x), offset_y = cm(y), dest_x = cm(x + dx), dest_y = cm(y + dy) }
    victim:put(victim.x + dx, victim.y + dy)  -- the clients move it by themselves
  end
  tell(caster, "SpellDamageResp", caster.id, skillId, shownAs or action.id,
       PbSpellDamageInfo { damages = units, ent_x = cm(caster.x), ent_y = cm(caster.y) })
  for i, victim in ipairs(victims) do
    if units[i].damage > 0 then hurt(caster, victim, units[i].damage) end
    local buff = tonumber((action.target_mov_pre_buff or ""):match("^%d+"))
    if buff and victim.cur_hp > 0 then addBuff(victim, buff, nil, caster) end
  end
end

-- A bullet has a skill for what it does when it hits.
local function shoot(caster, skillId, action, target)
  local bullet = tables.bullet[action.bullet]
  local hit = tables.spell_action[first(tables.spell[bullet.collision_spell_id].actions)]
  after(100 * caster:distance(target) / bullet.horizontal_speed, function()
    if caster.map then judge(caster, skillId, hit, target, action.id) end
  end)
end

local function act(caster, skill, target)
  local action = tables.spell_action[first(skill.actions)]
  local origin = target and (action.origin_type or 0) ~= 0 and { x = target.x, y = target.y } or caster
  local dx, dy = 0, 0
  if action.self_mov_type and target then dx, dy = towards(caster, target, math.max(caster:distance(target) - 1.5, 0)) end
  local delay = math.floor(action.fire_delay_time or 0)
  tell(caster, "SpellActionResp", PbSpellAction {
    caster_id = caster.id, spell_id = skill.id, action_id = action.id, target_id = target and target.id or 0,
    origin_x = cm(origin.x - caster.x), origin_y = cm(origin.y - caster.y), fire_delay_time = delay,
    can_move = (dx ~= 0 or dy ~= 0) and 1 or 0, dest_x = cm(dx), dest_y = cm(dy) })
  caster:put(caster.x + dx, caster.y + dy)
  after(delay / 1000, function()
    if not caster.map or caster.cur_hp == 0 then return end  -- it has fallen before its blow
    if action.bullet and target then return shoot(caster, skill.id, action, target) end
    judge(caster, skill.id, action, origin)
  end)
end

-- Any creature casts. Its own player has begun by himself; all others are told.
function castSkill(caster, skillId, target, face)
  for _, player in ipairs(caster:viewers()) do
    if player == caster.player then
      player:call("SelfCastSpellResp", 0, skillId, target and target.id or 0)
    else
      player:call("OtherCastSpellResp", caster.id, skillId, cm(caster.x), cm(caster.y), face or 0, target and target.id or 0)
    end
  end
  act(caster, tables.spell[skillId], target)
end

-- His first tier brings his skills; his camp makes the monsters his enemies.
function on.create(_, character)
  character.values.vocation_level = character.values.vocation_level or 1
  character.values.map_camp_id = character.values.map_camp_id or 1
end

function on.cast_spell_req(player, skillId, x, y, face)
  local skill, hero = tables.spell[skillId], player.entity
  player.coolDowns = player.coolDowns or {}
  if not skill or now() < (player.coolDowns[skillId] or 0) then return player:call("SelfCastSpellResp", inCoolDown, skillId, 0) end
  player.coolDowns[skillId] = now() + first(skill.cd) / 1000 - 0.1
  hero:move(x / 100, y / 100, player)
  local reach = first(skill.search_region_arg) / 100
  castSkill(hero, skillId, entity(player.lockedId or 0) or foesAround(hero, hero, reach)[1], face)
end

function on.break_spell_req(player, skillId) tell(player.entity, "BreakSpellResp", player.entity.id, skillId) end

local passive = actions("passive_spell_req", "OnPassiveSpellResp")
local function talentsAt(level)
  local THICK_SKIN, KEEN_EYE = 1, 2
  return { THICK_SKIN, level >= keenEyeLevel and KEEN_EYE or nil }
end

function on.brings(character, sum)
  for _, id in ipairs(talentsAt(character.values.level or 1)) do addEffect(sum, tables.passive_spell[id].attri_effect) end
end

local function talents(player)
  local learnt = {}
  for i, id in ipairs(talentsAt(player.entity.level)) do learnt[i] = { passive_spell_id = id } end
  return PbPassiveSpellEquips { passive_spells = learnt }
end
passive.ACTION_PASSIVE_SPELL_QUERY = talents
function on.levelled(player) passive.tell(player, "ACTION_PASSIVE_SPELL_QUERY", talents(player)) end

function command.block(player, skillId, seconds)  -- a cool-down that the client doesn't know of
  player.coolDowns = player.coolDowns or {}
  player.coolDowns[skillId] = now() + seconds
end
function command.attack(player, monsterId, skillId) castSkill(entity(monsterId), skillId, player.entity) end
