-- What a potion does. The first number of `use_effect` in its row is how many tenths of his health it gives back.

local HEALS = { [7] = true, [101] = true }
local MANA = 102
local HEALED = 111  -- a buff that gives back a tenth
local DEAD = 30030

-- Where his client runs the fight the buff heals him (scripts/features/potions.lua).
local function heal(player, tenths)
  local hero = player.entity
  if isClientFighting(player) then
    for _ = 1, math.min(tenths, 10) do player:call("BuffResp", hero.id, HEALED, 1, tables.buff[HEALED].total_time, 0) end
  else
    hero.cur_hp = math.min(hero.cur_hp + tenths * hero.max_hp // 10, hero.max_hp)
  end
end

-- His client says so, too. It may not know yet that he is dead; where it runs the fight, nobody else knows.
useChecks = useChecks or {}
table.insert(useChecks, function(player, itemId)
  if HEALS[itemId] and player.entity.cur_hp == 0 then refuse(DEAD) end
end)

function on.use(player, itemId, count)
  if HEALS[itemId] then
    heal(player, tables.item_common[itemId].use_effect[1] * count)
  elseif itemId == MANA then
    player.entity.cur_ep = player.entity.max_ep
  end
end
