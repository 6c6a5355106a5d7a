-- In the world the player loses the connection and has it back.

play "lib/fresh"
client.GameLoader.Utils.Network.TCPClientWorker.CLOSE_TIMEOUT = 1500  -- so that the loss is noticed soon
client.TessikEngine.RPC.ServerProxy.Instance:enableTimeout(true)
server.cut()
server.set { cur_hp = 777 }
expect(function() return require("entities").resumed > 0 end, "the resumed connection")
client.PlayerTimerManager.Instance:enableNetTimeoutCheck(true)
expect(function() return client.PlayerAvatar.Player.cur_hp == 777 end, "what was missed")
stage "connection cut and resumed"
