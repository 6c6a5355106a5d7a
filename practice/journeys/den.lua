-- The wolves' den from the warden's warning to the death of their leader. The gate holds while the pack lives.

play "lib/fresh"
local den, player = play "lib/den", client.PlayerAvatar.Player
server.travel(3, 10, 5)
den.meetWarden()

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
