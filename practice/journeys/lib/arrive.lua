-- From the start of the game to a character who stands on his map, with the whole HUD before him.

expect(function() return client.TessikWorld.Player.entityType == "PlayerAvatar" end, "the character's attachment")
if ... ~= "greeted" then client.PlayerAccount.is_new_role = false end  -- else a panel greets a new character
expect(function() return client.GameStateManager.Instance:GetCurrentState() == "STATE_SCENE" end, "the map")
-- In a field he begins by fighting on his own; a journey steers him itself.
local player = client.PlayerAvatar.Player
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
player.lastControlStickTime = player.lastControlStickTime + 3600  -- else he begins again after three minutes of rest

expect(function() return client.PlayerAvatar.Player.actor and client.PlayerAvatar.Player.isInSpace end, "his model")
for _, panel in ipairs { "MainUIField", "BattleElement", "MainBattleUI", "HPPanel" } do
  expect(function() return client.PanelManager.Instance:IsPanelShowing(client.PanelName[panel]) end, "the panel " .. panel)
end
gone "LoadBar_bg"
expect(function() return client.Global.serverTimeStampSecond > 0 end, "the server's clock")
stage "in the world"
