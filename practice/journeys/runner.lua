-- The runner, with the rules of scripts/features/runner.lua.

play "lib/fresh"
answered()  -- the list of the games has grown by then
play "lib/runner"

-- The panel goes also when the server takes him off the track.
play("lib/features").open(5573)
tap "To the track"
see "Drag to steer"
server.travel(1)
see "Meadow"
gone "Container_RunnerPanel"
