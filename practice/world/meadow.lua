-- What lives on the first map, and the portals between it and the heath.

local meadow, heath = 1, 4  -- both the maps and their instances

local function portal(map, x, y, to, exit)
  spawn("CombatPortal", map, x, y, { portal_id = 1, inst_id = to }).exit = exit
end

function on.start()
  settleMonster(101, meadow, 22, 33, { speed = 2.5 })
  settleMonster(102, meadow, 25, 30, { speed = 1 })
  spawn("DropItem", meadow, 21, 31, { type_id = 7 })
  spawn("Trap", meadow, 15, 27, { trap_cfg_id = 1 })
  portal(meadow, 21, 44, heath, { x = 20.5, y = 31.25 })
  portal(heath, 20, 40, meadow, { x = 21, y = 40 })
end
