-- No drama moves until the server has sent the trigger counts, and only the scripts ask for them.

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("EntityEvents_ON_ENTER_WORLD", function(arguments)
  local player = client.PlayerAvatar.Player
  if player and player.id == arguments[1] then client.DramaManager.GetInstance():GetTriggerCountDict() end
end)
