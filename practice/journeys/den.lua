-- The wolves' den from the warden's warning to the death of their leader. The gate holds while the pack lives.

play "lib/fresh"
local den, player = play "lib/den", client.PlayerAvatar.Player
server.travel(3, 10, 5)
den.meetWarden()

-- He looks at another app for a moment; meanwhile he has earned something.
local entities, proxy = require "entities", client.TessikEngine.RPC.ServerProxy.Instance
proxy:Disconnect()
wait(0.5)
server.set { money_gold = 777 }
wait(0.5)
proxy:ReConnect()
expect(function() return entities.resumed > 0 end, "the return")
expect(function() return player.money_gold == 777 end, "what he has earned")

local health = player.cur_hp
den.wakePack()
expect(function() return player.cur_hp < health end, "their bites")
see "Defeat the pack  0/3"
see "Wolf:"
press("W", 4)
assert(player.position.z > 23 and player.position.z < 24.5, "the gate has stopped him at " .. player.position.z)
stage "at the gate"

den.killPack()
den.killLeader()
assert(player.position.z > 25, "he is in the lair")
