-- From the start to a character in the world, by the shortest way.

play "lib/login"
server.play()
expect(function() return client.TessikWorld.Player.entityType == "PlayerAvatar" end, "the character's attachment")
stage "in the world"
