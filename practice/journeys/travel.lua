-- From the meadow into the cave and back. The camera stands behind the hero wherever he is.

local function arrives(map)
  expect(function()
    local scenes = client.GameSceneManager.GetInstance()
    return scenes.curMapID == map and not scenes.inLoading
  end, "map " .. map)
end

local function isFollowed(distance)
  expect(function()
    local hero = client.PlayerAvatar.Player.actor.position
    local camera = client.CameraManager.GetInstance().mainCamera
    return math.abs(camera:GetTargetDistance() - distance) < 0.01 and camera.currentCameraMotion.data.focusPoint == hero
  end, "the camera behind the hero")
  wait(1)
end

play "lib/fresh"
arrives(1)
isFollowed(20)
stage "on the meadow"

server.travel(2, 16, 8)
arrives(2)
same(client.PlayerAvatar.Player.position.z, 8)
isFollowed(17)
stage "in the cave"

server.travel(1, 34, 31)
arrives(1)
isFollowed(20)
stage "back at the ramp"
