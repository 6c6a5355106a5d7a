-- Eve, whom the other one strikes down twice. After the second time she goes, and comes back.

play("lib/fresh", "Eve")
local player = client.PlayerAvatar.Player
local function falls()
  server.set { cur_hp = 1 }
  see "You have fallen. Practice"
  wait(0.5)
end

expect(function() server.jump(18, 33) return player.position.x < 19 end, "her place")
meet "both are on the meadow"
falls()
stage "struck down"
meet "his sword rests"
tap "At the entrance"
expect(function() return player.cur_hp == player.max_hp and player.position.x > 20 end, "life at the entrance")
meet "she is back at the entrance"
server.jump(18, 33)
meet "she stands here again"
falls()
restart "partners/later/duel"
