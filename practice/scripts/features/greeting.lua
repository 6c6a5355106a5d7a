-- A new hero waits while the first quest is explained to him. Else he would have done it before the player has read it.

local FREE = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
local isListening = false

local change, show, close
change = replace("PlayerAvatar.ChangeFightAIMode", function(player, mode) change(player, isListening and FREE or mode) end)
local function listen(isNow)
  isListening = isNow
  local player = client.PlayerAvatar.Player
  if player then player:ChangeFightAIMode(player.fight_ai_mode) end
end
show = replace("ModuleMainUI.StartTaskPanel.OnShow", function(panel, data)
  show(panel, data)
  listen(true)
end)
close = replace("ModuleMainUI.StartTaskPanel.OnClose", function(panel)
  close(panel)
  listen(false)
end)
