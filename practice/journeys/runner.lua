-- The runner, with the rules of scripts/features/runner.lua.

play "lib/fresh"
answered()  -- the list of the games has grown by then
play "lib/runner"

local features, scenes = play "lib/features", client.GameSceneManager.GetInstance()
local function enterTrack()
  features.open(5573)
  tap "To the track"
  see "Drag to steer"
end

-- The back key leaves the track, too. On another track the panel closes, but is back at once.
enterTrack()
server.travel(73)
answered()
see "Drag to steer"
press "Escape"
cameHome()
see "Meadow"

-- The panel goes also when the server takes him off the track. Elsewhere nobody leaves with it.
enterTrack()
server.travel(2)
gone "Container_RunnerPanel"
answered()
features.open(5573)
see "mind the hurdles"
press "Escape"
gone "mind the hurdles"
answered()
same(scenes.curMapID, 2)
