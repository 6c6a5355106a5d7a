-- With a card for it his hero fights on while he is away. That counts on a leaderboard until the week is over.

local isBack = ...
if not isBack then
  play "lib/fresh"
  server.set { level = 20, hang_up_time = 60 }
  answered()
  restart("away", true)
  return true
end

play "lib/title"
tap "Enter the game"
see "Lv. 20"
gone "LoadBar_bg"
server.clock(10, 19, 30, 0)
tap "Play"
play "lib/arrive"
see "1 h 0 min, 0 min left"
local gained = client.PlayerAvatar.Player.hangup_exp
assert(gained > 0)
stage "the time away"
tap "Go on"
gone "While you were away"

local features = play "lib/features"
features.open(5503)
tap "Leaderboards"
tap "Experience while away"
see(gained .. " exp.")
stage "the leaderboard"
server.endDay(7)
expect(function() return client.PlayerAvatar.Player.hangup_exp == 0 end, "the next week")
