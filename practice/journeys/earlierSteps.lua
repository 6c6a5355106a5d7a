-- Who has looked around first has taken steps of the story before it asks for them. What he can't do once more counts.

play "lib/fresh"
local quests, tasks = play "lib/quests", client.Modules.Data.TaskData
local SWORD, HELMET, WHETSTONE = 1000012, 1000021, 4701
local FEATHERS, BONES, PILL, WOLF_CARD, OGRE_CARD, TICKET = 5162, 5202, 5151, 5101, 5102, 4401
local DEN, TREASURY, RIFT = 3, 41, 51

-- He gets what the step takes, and takes it.
local function take(item, count, ...)
  server.give(item, count)
  same(server.request(...), true)
end

local function sweep(dungeon, entries)
  take(TICKET, entries, "mission_action_req", "ACTION_MOP_UP_MISSION", dungeon, 1)
end

local function isCurrent(quest, isDone)
  expect(function()
    local task = tasks.curTaskInfo
    return task.taskData.__id == quest and task:IsFinish() == isDone
  end, ("the quest %d, %s"):format(quest, isDone and "done" or "to do"))
end

-- The reward of some quests is offered at once, that of the others when he taps the tracker.
local function takeReward()
  local AT_ONCE = 2
  if tasks.curTaskInfo.taskData.__compelete_control_tips ~= AT_ONCE then quests.tapTracker() end
  see "Handed in by itself in"
  tap "Take the reward"
end

-- From the first to the last they are done when they come. The next one isn't.
local function goOn(first, last)
  server.quest(first)
  for quest = first, last do
    isCurrent(quest, true)
    takeReward()
  end
  isCurrent(last + 1, false)
end

server.set { level = 20 }
server.give(WHETSTONE, 200)
for place, piece in ipairs { SWORD, HELMET } do
  repeat until server.request("equip_action_req", "ACTION_STREN_EQP_REQ", place, piece) ~= true
end
take(BONES, 92, "pet_action_req", "ACTION_PET_PROMOTE_REQ", 1, BONES, 92)
take(FEATHERS, 30, "appearance_req", "ACTION_APPEARANCE_BASE_PROMOTE_REQ", 1, FEATHERS, 30)
take(WOLF_CARD, 1, "handbook_req", "ACTION_HANDBOOK_ACTIVE", 1)
take(PILL, 2, "realm_req", "ACTION_REALM_PROMOTE_REQ")
for _, dungeon in ipairs { DEN, TREASURY, RIFT } do server.stars(dungeon, 3) end
sweep(TREASURY, 2)
sweep(RIFT, 2)

goOn(5, 6)
goOn(8, 8)
goOn(14, 17)
stage "the matriarch is still to be beaten"

-- What he can do once more with what he has is still to be done.
server.give(OGRE_CARD, 1)
server.quest(15)
isCurrent(15, false)
server.give(PILL, 5)
server.quest(17)
isCurrent(17, false)
server.quest(3)
isCurrent(3, false)

sweep(DEN, 3)
isCurrent(3, true)
stage "swept"
