-- What lives on the first map.

local meadow = 1

function on.start()
  spawn("Monster", meadow, 22, 33, { monster_id = 101, cur_hp = 50, camp_pve_type = 2, scale = 10, speed = 2.5 })
  spawn("Monster", meadow, 25, 30, { monster_id = 102, cur_hp = 80, camp_pve_type = 2, scale = 10, speed = 1 })
  spawn("DropItem", meadow, 21, 31, { item_id = 7 })
end

function on.pickup_item_req(player, id)
  local drop = entity(id)
  if drop and drop.type == "DropItem" and drop.map == player.map then drop:remove() end
end
