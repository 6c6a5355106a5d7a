-- What lives on the first map.

local meadow = 1

function on.start()
  settleMonster(101, meadow, 22, 33, { speed = 2.5 })
  settleMonster(102, meadow, 25, 30, { max_hp = 80, speed = 1 })
  spawn("DropItem", meadow, 21, 31, { type_id = 7 })
  spawn("Trap", meadow, 15, 27, { trap_cfg_id = 1 })
  spawn("CombatPortal", meadow, 21, 44, { portal_id = 1, inst_id = 2 })
end
