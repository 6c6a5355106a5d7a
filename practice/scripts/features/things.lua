-- The scripts' side of traps and portals: their models, the size of a trap, and what touching a portal does.

local traps = { [1] = { model = 11, radius = 1.5 } }

replace("EntityTrapItem.SetTrapRadius", function(trap) trap._radius = traps[trap.trap_cfg_id].radius end)

replace("EntityTrapItem.CreateModel", function(trap)
  local pools = client.GameObjectPoolManager.GetInstance()
  trap._modelId, trap.loading_phase = traps[trap.trap_cfg_id].model, 1
  pools:CreateDropItemGameObject(trap._modelId, function(model, modelId)
    if not trap.isInWorld then return pools:ReleaseDropItemGameObject(modelId, model) end
    trap.model, trap.loading_phase = model, 2
    if model then trap:OnModelLoaded() end
  end)
end)

local updateTrap
updateTrap = replace("EntityTrapItem.Update", function(trap)
  updateTrap(trap)
  client.PlayerAvatar.Player:CheckInTrap()
end)

replace("EntityCombatPortal.GetResourcePaths", function() return { "things/portal.prefab" } end)

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("TouchEvents_ON_TOUCH_ENTITY", function(arguments)
  local touched = client.TessikWorld.GetEntity(arguments[1])
  if touched and touched.entityType == "CombatPortal" then client.PlayerAvatar.Player:RpcCall("enter_portal_req", { touched.id }) end
end)
