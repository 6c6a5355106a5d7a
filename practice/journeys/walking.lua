-- The player walks by keys and stick and round a wall, and sees another one run.

play "lib/fresh"
local walk = play "lib/walk"
local me = walk.player

local function isSeenStanding(stops)
  local seen = server.walk()
  return seen.stops == stops and walk.distance(me, seen.x, seen.y) < 0.2
end

local start = server.walk()
press("W", 1.2)
expect(function() return isSeenStanding(start.stops + 1) end, "the server's seeing him stop")
same(walk.distance(me, start.x, start.y) > 3, true)
same(server.walk().reports > start.reports + 1, true)
stage "walked by keys"

local stick, turn = client.Common.States.ControlStickState, server.walk()
stick.IsUIStickControlled, stick.direction, stick.strength = true, client.Vec2(0, -1), 1
wait(1.2)
stick.IsUIStickControlled, stick.strength = false, 0
expect(function() return isSeenStanding(start.stops + 2) end, "the server's seeing him stop again")
same(walk.distance(me, start.x, start.y) < 1, true)
stage "walked back by the stick"

-- The wall stands at 41, from 26 to 36.
walk.to(30, 38)
local westmost = 30
walk.to(30, 44, function() westmost = math.min(westmost, me.position.x) end)
same(westmost < 26, true)
stage "behind the wall"

local id = server.runner(22, 46, 8)
local runner = expect(function() return client.TessikWorld.GetEntity(id).actor end, "the runner's model")
expect(function() return runner.position.x > 22.5 end, "his start")
local x, pauses, longest = runner.position.x, 0, isSlow() and 2 or 1  -- on a slow line he makes up for late reports
while x < 29 do
  wait(0.1)
  local step = runner.position.x - x
  same(step >= 0 and step < longest, true)
  x, pauses = x + step, pauses + (step == 0 and 1 or 0)
  if not isSlow() then same(pauses, 0) end
end
expect(function() return math.abs(runner.position.x - 30) < 0.01 and not runner:IsInMoving() end, "his stop")
stage "another has run"
