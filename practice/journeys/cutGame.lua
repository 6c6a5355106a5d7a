-- In the world the player loses the connection and has it back. His automatic strengthening ends with it.

mayComplain "-receive()"  -- the loss
mayComplain "msgLen:"
play "lib/fresh"
answered()  -- else the loss keeps back for seconds what the red dots wait for
server.give(4701, 400)
client.GameData.function_helper.Navigate(client.GameData.function_helper.GetFunction(107), {})
tap "Container_strengthen/Container_strengthenbottom/ScrollView_zhuangbei/mask/content/item_0"
tap "Button_zidongqianghua"
see "Stop"
client.GameLoader.Utils.Network.TCPClientWorker.CLOSE_TIMEOUT = 1500  -- so that the loss is noticed soon
client.TessikEngine.RPC.ServerProxy.Instance:enableTimeout(true)
server.cut()
gone "Stop"
server.set { cur_hp = 777 }
expect(function() return require("entities").resumed > 0 end, "the resumed connection")
client.PlayerTimerManager.Instance:enableNetTimeoutCheck(true)
expect(function() return client.PlayerAvatar.Player.cur_hp == 777 end, "what was missed")
stage "connection cut and resumed"
