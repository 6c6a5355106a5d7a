-- A cut-scene brings a stranger and moves the camera; a touch ends it, and all is as before.

play "lib/fresh"
local dramas = client.DramaManager.GetInstance()
local function stranger() return client.DramaUtils.GetCreatureByEntityDramaID("1") end
local function cameraAt(distance)
  return function() return math.abs(client.CameraManager.GetInstance().mainCamera:GetTargetDistance() - distance) < 0.01 end
end
expect(function() return not dramas.isBlockingUpdate end, "the trigger counts")
expect(cameraAt(20), "the usual view")

same(dramas:Trigger("PLAY_CG", "1001"), true)
expect(cameraAt(9), "the near view")
expect(function() return stranger().position.z < 33.2 end, "the stranger's arrival")
stage "greeted"

tap { x = 360, y = 700 }
expect(function() return not dramas:IsRunning() end, "the end")
same(stranger(), nil)
expect(cameraAt(20), "the usual view again")

dramas:StoreTriggerCount(1)
dramas:AddTiggerCount(1)
dramas:GetTriggerCountDict()
expect(function() return dramas:GetTriggerCount(1) == 1 end, "the count that the server has kept")
