-- Three revivals are all that the den grants. After the defeat he is sent home, with nothing won.

play "lib/fresh"
local hall, den, run = play "lib/hall", play "lib/den", play "lib/run"
local player = client.PlayerAvatar.Player
local gold = player.money_gold

hall.open()
hall.start(3)
den.meetWarden()
for _ = 1, 3 do
  den.wakePack()
  run.die()
  tap "Right here"
  see "You don't have enough"
  run.revive "At the entrance"
  expect(function() return player.position.z < 6 end, "the entrance")
end
den.wakePack()
client.TessikWorld.SynEntityAttr(player, "cur_hp", 1)
see "Grow stronger"
stage "the defeat"
same(run.music, "sound/music/cave.mp3")
gone "Grow stronger"
wait(15)
cameHome()
assert(player.cur_hp > 0 and not player.stateManager:InState(0), "he lives again")
same(player.money_gold, gold)
hall.open()
see "3/3"  -- nor has he lost an entry
