-- He lies before the wolves' leader, and his poison wins. Nobody pays for getting up after a victory, also who always pays.

play "lib/fresh"
local hall, den, run = play "lib/hall", play "lib/den", play "lib/run"
local player, find = client.PlayerAvatar.Player, client.ActionEntitiesUtils.GetFirstMonsterFromMonsterID
local LEADER, POISON = 112, 104

server.set { money_diamond = 30 }
hall.open()
hall.start(3)
den.meetWarden()
den.wakePack()
den.killPack()
expect(function() return find(LEADER).cur_hp < find(LEADER).max_hp end, "the leader's wounds")
client.TessikWorld.SynEntityAttr(player, "cur_hp", 1)
see "Back at the entrance in"
tap "Container_buzaitishi/Toggle_pingbi"
find(LEADER).cur_hp = 10
find(LEADER).bufferManager:AddBuffer(POISON, 0, true, true, true, player.id)
expect(den.isOver, "the victory")
gone "Container_RevivePanel"
assert(player.cur_hp == player.max_hp and not player:IsDeath(), "he has got up")
run.seeVictory()
wait(4)  -- longer than an automatic purchase takes
answered()
same(player.money_diamond, 30)
run.leave()
