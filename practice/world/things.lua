-- What lies and stands on the maps: drops, loot, traps and portals.
--   table.insert(pickChecks, function(player, itemId) return true end)   may he pick that up? Else it stays for others

local function near(player, id, type)
  local thing = entity(id)
  return thing and thing.type == type and thing.map == player.map and thing
end

function on.picking_server_item_req(player, id)
  local drop = near(player, id, "DropItem")
  if drop then drop.picking_eid = player.entity.id end
  player:call("PickingServerItemResp", drop and 0 or 1, id)
end

function on.break_picking_item_req(player, id)
  local drop = near(player, id, "DropItem")
  if drop and drop.picking_eid == player.entity.id then drop.picking_eid = 0 end
end

pickChecks = {}

function on.pickup_item_req(player, id)
  local drop, notForYou = near(player, id, "DropItem"), 1
  if not drop then return end
  for _, mayPick in ipairs(pickChecks) do
    if not mayPick(player, drop.type_id) then return player:call("PickupItemResp", notForYou, id) end
  end
  for _, viewer in ipairs(drop:viewers()) do viewer:call("PickupItemNotify", id, player.entity.id) end
  fire("picked", player, drop.type_id, 1)
  drop:remove()
end

-- Loot exists only on the client of its owner, until he leaves the map; the server keeps what each piece is.
local lastLootId = 0x2000000

function on.arrive(player) player.loot = {} end

function Player:spray(source, items)
  local pieces = {}
  for i, item in ipairs(items) do
    lastLootId = lastLootId + 1
    self.loot[lastLootId] = item
    pieces[i] = { entity_type = 2, entity_id = lastLootId, entity_param1 = item, entity_param2 = 1,
                  entity_param3 = self.entity.id }
  end
  self:call("CreateClientEntityResp", PbClientEntityList { clientEntityList = pieces }, source.id)
end

function on.pick_drop_req(player, id)
  local item = player.loot[id]
  if not item then return end  -- he has left the map, and his client has forgotten the piece, too
  player.loot[id] = nil
  player:call("PickDropResp", 0, id, item, 1)
  fire("picked", player, item, 1)
end

function on.picked(player) player.picks = (player.picks or 0) + 1 end

function on.sync_trap_collision_req(player, victim, id)
  local trap = near(player, id, "Trap")
  if not trap or victim ~= player.entity.id or trap:distance(player.entity) > 2 then return end
  trap.victims = (trap.victims or 0) + 1
  player.entity.cur_hp = math.max(1, (player.entity.cur_hp or 0) - 10)
end

function on.enter_portal_req(player, id)
  local portal = near(player, id, "CombatPortal")
  if not portal then return end
  portal.enter_count = (portal.enter_count or 0) + 1
  player:enter(tables.instance[portal.inst_id].map_ids[1], portal.exit.x, portal.exit.y)
end

function command.spray(player, items) player:spray(entities(player.map, "Monster")[1], items) end
function command.drop(player, item, dx, dy)
  return spawn("DropItem", player.map, player.entity.x + dx, player.entity.y + dy, { type_id = item }).id
end
function command.picks(player) return player.picks or 0 end

function command.first(player, type)
  local thing = entities(player.map, type)[1]
  return thing and { id = thing.id, x = thing.x, y = thing.y, victims = thing.victims or 0 }
end
