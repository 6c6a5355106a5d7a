-- Whether he means to leave is asked as long as there is something to leave: also on the tower's next floor, but not at
-- home. His answer counts on a slow line, too, and at home if he has set out for another place.

play "lib/fresh"
local hall = play "lib/hall"
local line = client.TessikEngine.RPC.ServerProxy.Instance
local QUESTION = "Do you want to leave this dungeon?"

local function enterFloor(floor)
  hall.open "Tower"
  answered()  -- until then the page shows the floors of his last visit
  tap "Challenge"
  entered(200 + floor)
end

local function askOnFloor(floor)
  enterFloor(floor)
  tap "Button_tuichu"
  see(QUESTION)
end

local function confirm()
  tap "Container_MessageBox/Container_middleCenter/Button_queding"
end

askOnFloor(1)
see "Victory"
stage "the question above the result"
entered(202)
see(QUESTION)
stage "the question on the next floor"
confirm()
cameHome()

-- The result would lead him to the next floor before he hears that he may go.
askOnFloor(2)
see "Victory"
see "Goes on in 2 s"
line.pauseHandleData = true
confirm()
gone "Victory"
line.pauseHandleData = false
cameHome()
answered()
cameHome()

askOnFloor(3)
server.travel(1)
cameHome()
gone(QUESTION)

-- Who was on his way to the wolves' den still gets there.
local DEN = 3
enterFloor(3)
client.Modules.Mgr.MissionManager.Instance:RequsetEnterMission(DEN, false)
see(QUESTION)
server.travel(1)
cameHome()
confirm()
entered(DEN)
