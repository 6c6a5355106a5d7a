-- From the start of the game to a character who stands on his map.

expect(function() return client.TessikWorld.Player.entityType == "PlayerAvatar" end, "the character's attachment")
expect(function() return client.GameStateManager.Instance:GetCurrentState() == "STATE_SCENE" end, "the map")
stage "in the world"

-- In a field he begins by fighting on his own; a journey steers him itself.
client.PlayerAvatar.Player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
