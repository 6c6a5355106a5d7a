-- Buffs that the server gives, and the target that a player has locked.

-- Everybody who sees the creature is told. The states that the buff's row sets are the server's to keep.
local function tell(creature, id, isAdded, ms, caster)
  for _, player in ipairs(players()) do
    if player.entity and player.entity.map == creature.map then
      player:call("BuffResp", creature.id, id, isAdded and 1 or 0, ms, caster and caster.id or 0)
    end
  end
  local states = creature.state_cell or 0
  for state in (tables.buff[id].start_effect or ""):gmatch("%f[%w_]set_state%((%d+)") do
    states = isAdded and states | 1 << tonumber(state) or states & ~(1 << tonumber(state))
  end
  if states ~= (creature.state_cell or 0) then creature.state_cell = states end
  if creature.player then fire("stronger", creature.player) end  -- his sheet shows what some of them bring
end

function removeBuff(creature, id)
  local timer = creature.buffs and creature.buffs[id]
  if not timer then return end
  timer:stop()
  creature.buffs[id] = nil
  tell(creature, id, false, 0)
end

-- Poison takes some health at each step.
local function drain(creature, id, caster)
  local row, timer = tables.buff[id], creature.buffs[id]
  local loss = tonumber((row.update_effect or ""):match("add_hp%(%-(%d+)"))
  if not loss then return end
  creature:every(row.delay_time / 1000, function(step)
    if creature.buffs[id] ~= timer or creature.cur_hp <= 0 then return step:stop() end
    hurt(caster, creature, loss)
  end)
end

-- Without `ms` it lasts as long as its row says.
function addBuff(creature, id, ms, caster)
  ms = ms or tables.buff[id].total_time
  creature.buffs = creature.buffs or {}
  if creature.buffs[id] then creature.buffs[id]:stop() end
  creature.buffs[id] = creature:every(ms / 1000, function() removeBuff(creature, id) end)
  drain(creature, id, caster)
  tell(creature, id, true, ms, caster)
end

-- How long it still lasts, in ms.
function buffLeft(creature, id)
  local timer = creature.buffs and creature.buffs[id]
  return timer and math.floor(1000 * timer:left()) or 0
end

function on.spell_target_req(player, id)
  local unknownTarget = 1
  if id ~= 0 and not entity(id) then return player:call("SpellTargetResp", id, unknownTarget) end
  player.lockedId = id
  player:call("SpellTargetResp", id, 0)
end

function command.buff(player, id, ms) addBuff(player.entity, id, ms) end
function command.buffOf(_, id, buff) addBuff(entity(id), buff) end
function command.unbuff(player, id) removeBuff(player.entity, id) end
function command.locked(player) return player.lockedId or 0 end
function command.remove(_, id) entity(id):remove() end
