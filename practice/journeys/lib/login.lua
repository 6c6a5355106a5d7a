-- From the start to an account on the game server.

reached "connected"
expect(function() return client.TessikWorld.Player end, "the account's attachment")
stage "account attached"
