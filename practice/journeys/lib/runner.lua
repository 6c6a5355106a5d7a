-- One run down the track, from the main screen and back to it.

local features = play "lib/features"
local RUNNER = 5573

local function leader() return Runner.runners[1].node.pos end
local function passes(z) expect(function() return leader().z > z end, "the mark at " .. z) end
local function steer(dx) drag({ x = 360, y = 700 }, dx, 0) end

features.open(RUNNER)
see "mind the hurdles"
stage "invited"
tap "To the track"
see "Drag to steer"
wait(1)
stage "on the track"
tap "Run"
passes(29.5)
see "Coins 3"
tap "Jump"
passes(32.5)
stage "over a hurdle"
passes(37)
see "Lives 3"
for _ = 1, 3 do steer(100) end
same(leader().x > 13 and leader().x < 14, true)  -- the fence holds him
passes(60)
see "Coins 6"
see "Lives 2"  -- he has run into the last hurdle
passes(84)
stage "shooting the wolf"
see "You made it!"
see "You got Gold x200"
same(client.eng.find("Container/wolf"):get("BroRunEnemy").Hp, 0)
same(Runner.lives, 2)
stage "finished"
tap "Leave"
expect(function() return Runner.state == "away" and client.PlayerAvatar.Player.isInSpace end, "the way back")
gone "LoadBar_bg"
see "Meadow"
