-- The first minutes of a player: he logs in, asks the server for names, loses the connection in the middle, and gets
-- every answer once and in order.

reached "tables"
client.GameLoader.Utils.Network.TCPClientWorker.CLOSE_TIMEOUT = 2000  -- this server is never silent for longer
play "lib/login"

local entities, names = require "entities", {}
entities.take("OnRandomNameResp", function(name) table.insert(names, name) end)

local function askForNames(count)
  for _ = 1, count do client.TessikWorld.Player:RpcCall("random_name_req", { 1 }) end
end

askForNames(10)
expect(function() return #names == 10 end, "ten answers")
stage "call answered by a script"

local welcome = require "welcome"
same(welcome.gift(1, 1), "100 Gold, 3 Potion, 1 Sword (Attack +12, Attack +5%)")
same(welcome.enemy(102), "Wolf, level 3, 80 health, strikes every 1.5 s")
stage "items and monsters looked up"

server.cut()
askForNames(10)
expect(function() return entities.resumed == 1 and #names >= 20 end, "the other answers")
same(#names, 20)
for i, name in ipairs(names) do same(name, "Wanderer" .. i) end
stage "connection cut and resumed"
