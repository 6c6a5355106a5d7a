-- The quests, as the tables task_data and event_cnds describe them. A character keeps those he has in "tasks": the fields
-- of their message, by id. For other features:
--   payReward(player, rewardId)    what a row of item_reward holds
--   on.did(player, deed, what)     he has done something that events count
--   isDeed(eventId, deed, what)    does this event count it?
--   isForAQuest(player, itemId, count)   with so many he would lose the last piece that he is to wear for a task
--   stepsBehind[actionId "ACTION_STREN_EQP_REQ"] = function(player) ... end   whether he has done it and can't do it once
--                                        more with what he has: a task that asks for it counts that

local quests = actions("task_action_req", "OnTaskResp")

local UNDER_WAY, DONE = 1, 2
local MAIN, BOUNTY, VOCATION = 1, 2, 4
local GOLD, DIAMONDS = 1, 2
local KILL, WEAR, WIN, GRANTED = 1, 1001, 1002, 1003 -- what an event counts: its atom_id
local HUNTING_GROUND = 6 -- how an event is followed: a field, and a refresh point there
local NO_SUCH_TASK, NOT_DONE, NO_MORE_TODAY = 5401, 5402, 5403
local firstTask, lastBeforeBounties, bountyTask, bountyDaily, bountyBonus, pricePerRing = 1, 3, 101, 2, 546, 1472

-- The tasks of the main line follow one another by their ids. The last two take turns, so there is always one.
local function nextInStory(id)
  local function isMain(other) return tables.task_data[other] and tables.task_data[other].task_type == MAIN end
  return isMain(id + 1) and id + 1 or id - 1
end

local function targetOf(id) return next(tables.task_data[id].target) end -- the event, and how often

local function newTask(id, ring)
  return { task_id = id, status = UNDER_WAY, circle_num = ring, process = { { target_id = targetOf(id), target_num = 0 } } }
end

local function list(...) return PbTaskList { task_datas = { ... } } end

function payReward(player, rewardId)
  for _, gain in ipairs(rewardOf(player.character, rewardId)) do give(player, gain.item_id, gain.item_cnt) end
end

-- What an event counts, and of what.
local function deedOf(eventId)
  local event = tables.event_cnds[eventId]
  return event.atom_id, tonumber(event.conds:match("=(%d+)"))
end

function isDeed(eventId, deed, what)
  local itsDeed, itsWhat = deedOf(eventId)
  return itsDeed == deed and itsWhat == what
end

function on.killed(player, monster)
  if player then fire("did", player, KILL, monster.monster_id) end
end
function on.won(player, instanceId) fire("did", player, WIN, instanceId) end
function on.swept(player, instanceId, runs)
  for _ = 1, runs do fire("did", player, WIN, instanceId) end
end
function on.granted(player, request)
  if player.session and player.character then fire("did", player, GRANTED, request) end
end

local function countOne(player, task)
  local _, wanted = targetOf(task.task_id)
  task.process[1].target_num = task.process[1].target_num + 1
  if task.process[1].target_num >= wanted then task.status = DONE end
  quests.tell(player, "ACTION_TASK_UPDATE_RESP", list(task))
end

-- Each task that asks for it counts one.
function on.did(player, deed, what)
  for id, task in pairs(player:saved("tasks")) do
    if task.status == UNDER_WAY and isDeed(targetOf(id), deed, what) then countOne(player, task) end
  end
end

-- The sword that a task asks for comes only once. So he keeps it until he has worn it, and who has it no more may wear
-- another.
function isForAQuest(player, itemId, count)
  for id, task in pairs(player:saved("tasks")) do
    if task.status == UNDER_WAY and isDeed(targetOf(id), WEAR, itemId) then return owned(player, itemId) <= count end
  end
end

local function isInItsPlace(player, task, itemId)
  local deed, wanted = deedOf(targetOf(task.task_id))
  if task.status ~= UNDER_WAY or deed ~= WEAR or owned(player, wanted) > 0 then return false end
  return tables.item_equipment[itemId].subtype == tables.item_equipment[wanted].subtype
end

function on.wear(player, itemId)
  fire("did", player, WEAR, itemId)
  for _, task in pairs(player:saved("tasks")) do
    if isInItsPlace(player, task, itemId) then countOne(player, task) end
  end
end

stepsBehind = stepsBehind or {}

local function isStepBehind(player, deed, what)
  if deed == WIN then return isBehind(player, what) end
  return deed == GRANTED and stepsBehind[what] and stepsBehind[what](player)
end

-- What he can't do once more counts also when he has done it before the task came.
local function countEarlierStep(player, task)
  if task.status == UNDER_WAY and isStepBehind(player, deedOf(targetOf(task.task_id))) then countOne(player, task) end
end

-- His story goes on with this task.
function continueStory(character, id) character.tasks = { [id] = newTask(id) } end
function on.create(_, character) continueStory(character, firstTask) end

-- ---- bounties come in rings, so many in all

local function ringsLeft(player) return tables.daily[bountyDaily].base_chance - (player:saved("bounties").done or 0) end

local function add(player, id)
  local ring = id == bountyTask and (player:saved("bounties").done or 0) + 1 or nil
  local task = newTask(id, ring)
  player:saved("tasks")[id] = task
  quests.tell(player, "ACTION_TASK_RECEIVE_REQ", list(task))
  countEarlierStep(player, task)
end

local function closeRings(player, rings)
  local bounties = player:saved("bounties")
  bounties.done = (bounties.done or 0) + rings
  for _ = 1, rings do fire("bountyDone", player) end
  if ringsLeft(player) > 0 then return add(player, bountyTask) end
  payReward(player, bountyBonus)
  quests.tell(player, "ACTION_TASK_EXTRA_REWARD_RESP",
              PbTaskExtraRewardInfo { reward_id = bountyBonus, circle_num = bounties.done, task_type = BOUNTY })
end

-- The rings begin anew, and who had closed them all gets a bounty again.
function on.newDay(player)
  local tasks = player:saved("tasks")
  if ringsLeft(player) < 1 then tasks[bountyTask] = newTask(bountyTask) end
  if tasks[bountyTask] then tasks[bountyTask].circle_num = 1 end
  player:saved("bounties").done = 0
end

-- The tracker follows the quest that has come last: behind one that came unasked the story is told again.
local function tellBeside(player, task)
  local story
  for id, other in pairs(player:saved("tasks")) do
    if tables.task_data[id].task_type == MAIN then story = other end
  end
  quests.tell(player, "ACTION_TASK_RECEIVE_REQ", list(task, story))
end

function on.midnight(player)
  local bounty = player:saved("tasks")[bountyTask]
  if bounty then tellBeside(player, bounty) end
end

-- ---- the tasks of the next vocation, one after another; the first one comes with the level that the vocation takes

local function nextVocation(player)
  local level = (player.entity.vocation_level or 1) + 1
  return level, tables.vocation_change[level] or {}
end

local function beginVocation(player)
  local _, row = nextVocation(player)
  if not row.task or player.entity.level < row.complete_level_need then return end
  for _, id in ipairs(row.task) do
    if player:saved("tasks")[id] then return end
  end
  local first = newTask(row.task[1])
  player:saved("tasks")[first.task_id] = first
  tellBeside(player, first)
  countEarlierStep(player, first)
end
function on.levelled(player) beginVocation(player) end

local function climb(player, done)
  local level, row = nextVocation(player)
  for i, id in ipairs(row.task or {}) do
    if id == done and row.task[i + 1] then return add(player, row.task[i + 1]) end
  end
  player.entity.vocation_level = level
  beginVocation(player)
end

-- ---- requests

function quests.ACTION_TASK_LIST_REQ(player)
  local all = {}
  for id, task in pairs(player:saved("tasks")) do
    task.process[1].target_id = targetOf(id) -- the table may have changed since he got it
    countEarlierStep(player, task)
    table.insert(all, task)
  end
  table.sort(all, function(a, b) return a.task_id < b.task_id end)
  return PbTaskList { task_datas = all }
end

function quests.ACTION_TASK_COMPLISH_REQ(player, id)
  local task = player:saved("tasks")[id] or refuse(NO_SUCH_TASK)
  if task.status ~= DONE then refuse(NOT_DONE) end
  player:saved("tasks")[id] = nil
  quests.tell(player, "ACTION_TASK_COMPLISH_REQ", list(task))
  local type = tables.task_data[id].task_type
  if type == VOCATION then climb(player, id) end  -- first: the reward may bring a level, which begins the next vocation
  payReward(player, tables.task_data[id].reward)
  if id == lastBeforeBounties then add(player, bountyTask) end
  if type == MAIN then add(player, nextInStory(id)) end
  if type == BOUNTY then closeRings(player, 1) end
  return false
end

function quests.ACTION_TASK_RECEIVE_REQ(player, type)
  if type ~= BOUNTY or player:saved("tasks")[bountyTask] or ringsLeft(player) < 1 then refuse(NO_MORE_TODAY) end
  add(player, bountyTask)
  return false
end

-- All that is left of the way to the next level of his vocation.
local function buyVocation(player)
  local level, row = nextVocation(player)
  spend(player, DIAMONDS, row.price)
  for id, task in pairs(player:saved("tasks")) do
    if tables.task_data[id].task_type == VOCATION then
      player:saved("tasks")[id] = nil
      quests.tell(player, "ACTION_TASK_DELETE_RESP", list(task))
    end
  end
  player.entity.vocation_level = level
  beginVocation(player)
  return PbMoneyAccomplishTask { task_type = VOCATION }
end

function quests.ACTION_TASK_COMPLISH_BY_MONEY_REQ(player, type)
  if type == VOCATION then return buyVocation(player) end
  local task = type == BOUNTY and player:saved("tasks")[bountyTask] or refuse(NO_SUCH_TASK)
  local rings = ringsLeft(player)
  local price = rings * tonumber(tables.global_params[pricePerRing].value)
  spend(player, GOLD, price)
  player:saved("tasks")[bountyTask] = nil
  quests.tell(player, "ACTION_TASK_DELETE_RESP", list(task))
  for _ = 1, rings do payReward(player, tables.task_data[bountyTask].reward) end
  closeRings(player, rings)
  return PbMoneyAccomplishTask { task_type = type }
end

function quests.ACTION_TASK_TELEPORT_REQ(player, id)
  if not player:saved("tasks")[id] then refuse(NO_SUCH_TASK) end
  local ground = tables.event_cnds[targetOf(id)].follow[HUNTING_GROUND] or refuse(NO_SUCH_TASK)
  local point = tables.fieldcopy_refresh_monster[ground[2]]
  local map, x, y = tables.instance[point.inst_id].map_ids[1], point.position[1] / 100, point.position[2] / 100
  if map == player.entity.map then player.entity:teleport(x, y) else player:enter(map, x, y) end
end

-- For journeys: he gets a task out of its turn.
command.quest = add
