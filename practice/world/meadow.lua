-- What lives on the first map.

local meadow = 1

function on.start()
  spawn("Monster", meadow, 22, 33, { monster_id = 101, cur_hp = 50, camp_pve_type = 2, scale = 10, speed = 2.5 })
  spawn("Monster", meadow, 25, 30, { monster_id = 102, cur_hp = 80, camp_pve_type = 2, scale = 10, speed = 1 })
  spawn("DropItem", meadow, 21, 31, { type_id = 7 })
  spawn("Trap", meadow, 15, 27, { trap_cfg_id = 1 })
  spawn("CombatPortal", meadow, 21, 44, { portal_id = 1, inst_id = 2 })
end
