-- The steps through the wolves' den, for a character who is on his way there:  local den = play "lib/den";  den.clear()

local den = {}
local scenes, find = client.GameSceneManager.GetInstance(), client.ActionEntitiesUtils.GetFirstMonsterFromMonsterID
local wolf, leader, warden = 111, 112, 113

local function player() return client.PlayerAvatar.Player end
local function cameraAt(distance)
  return function() return math.abs(client.CameraManager.GetInstance().mainCamera:GetTargetDistance() - distance) < 0.01 end
end

function den.isOver() return scenes.scene.isCombatComplete end

function den.meetWarden()
  expect(function() return scenes.curMapID == 3 and not scenes.inLoading and player().actor end, "the den")
  expect(function() return player().is_auto_fight_mode end, "his own way through the den")
  player().fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE  -- here the journey leads him
  expect(function() return find(warden).position.z > 9 end, "the warden")
  expect(cameraAt(10), "the near view")
  expect(function() return find(warden).position.z < 7.2 end, "his walk")
  see "Drive the pack out"
  wait(0.4)
  stage "the warden"
  expect(cameraAt(17), "the usual view")
  same(find(warden), nil)
end

function den.wakePack()
  for _ = 1, 40 do
    if player().position.z > 15.5 then break end
    press("W", 0.2)
  end
  expect(function() return find(wolf).actor end, "the pack")
  see "Defeat the pack"
  stage "the pack"
end

-- A wolf beside the picture is no entity; the automatic fight must look for him.
function den.hideOne()
  find(wolf):Teleport(client.Vec3(1, 0, 18))
end

-- By the automatic fight, which the space leads from place to place.
function den.killPack()
  if not player().is_auto_fight_mode then press "Space" end
  see "The gate opens"
  same(find(wolf), nil)
  see "Defeat their leader  0/1"
  stage "the gate opens"
end

function den.killLeader()
  expect(function() return find(leader).cur_hp < find(leader).max_hp end, "the leader's wounds")
  stage "the leader"
  find(leader).cur_hp = 40  -- the rest of the fight would only repeat itself
  expect(den.isOver, "the victory")
  gone "Defeat their leader"
end

function den.clear()
  den.meetWarden()
  den.wakePack()
  den.killPack()
  den.killLeader()
end

return den
