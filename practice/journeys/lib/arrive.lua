-- From the start of the game to a character who stands on his map.

expect(function() return client.TessikWorld.Player.entityType == "PlayerAvatar" end, "the character's attachment")
expect(function() return client.GameStateManager.Instance:GetCurrentState() == "STATE_SCENE" end, "the map")
stage "in the world"
