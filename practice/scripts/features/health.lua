-- In a dungeon that the client runs the server doesn't know the player's wounds. Armour that he takes off there costs him
-- what he has beyond his new health.

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("EntityEvents_ON_ENTER_WORLD", function(arguments)
  local player = client.PlayerAvatar.Player
  if not player or player.id ~= arguments[1] then return end
  client.TessikEngine.Mgrs.EntityPropertyManager.Instance:AddEventListener(player, "max_hp", function()
    if player.cur_hp > player.max_hp then client.TessikWorld.SynEntityAttr(player, "cur_hp", player.max_hp) end
  end)
end)
