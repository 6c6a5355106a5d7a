-- What the dungeon hall shows: a character's entries, stars and highest floors. Entries can be bought, and a dungeon
-- that was won with all stars can be swept for a ticket.
--   on.entryBought(player, instanceId)
--   on.swept(player, instanceId, runs)
--   isBehind(player, instanceId)    he has won there, and can't win there again, or not today
--   floorOfTower(character)         the highest one on which he has won

local mission = actions("mission_action_req", "OnMissionResp")
local prices = actions("price_action_req", "OnPriceResp")

local TOWER, MAIN_LINE, TRIAL, RIFT = 2, 25, 29, 51  -- three types of instances, and an instance
local GOLD, RIFT_TOKEN = 1, 4402
local ALL_STARS = 3
local NO_ENTRIES, CANT_SWEEP, NOT_THE_NEXT_FLOOR, LAST_IS_IN_USE, NOTHING_TO_BUY = 33205, 33206, 33207, 33210, 37005

local function instanceOf(id) return tables.instance[id] or refuse(CANT_SWEEP) end
local function rulesOf(instance) return tables.inst_type_operate[instance.type] end

local function recordOf(player, id)
  local records = player:saved("dungeons")
  records[id] = records[id] or { star = 0, times = tables.instance[id].daily_times }
  return records[id]
end

local function floorOf(instanceId)
  for floor, row in pairs(tables.zhuxian_tower) do
    if row.instance_id == instanceId then return floor end
  end
end

-- By the type of the dungeon.
local function bought(player) return player:saved("entriesBought") end
local function floors(player) return player:saved("floors") end

-- Of some types the dungeons share their entries; nothing for the others.
local function sharedEntries(player, type)
  local rules = tables.inst_type_operate[type]
  return rules and rules.daily_times and math.max(0, rules.daily_times - (player:saved("entriesUsed")[type] or 0))
end

function mission.ACTION_CLIENT_GET_MISSION_TYPE_INFOS(player, type)
  local all = {}
  for id, instance in pairs(tables.instance) do
    if instance.type == type then
      local record = recordOf(player, id)
      table.insert(all, { mission_id = id, star = record.star, times = record.times })
    end
  end
  return PbMissionTypeInfoResp { mission_type = type, type_times = sharedEntries(player, type), all_missions = all,
                                 buy_times = bought(player)[type] }
end

local function hasEntry(player, instance)
  if instance.daily_times and recordOf(player, instance.id).times < 1 then return false end
  return sharedEntries(player, instance.type) ~= 0
end

-- The townspeople go higher with their levels.
function floorOfTower(character)
  if isOfTown(character) then return math.min(character.values.level // 10, #tables.zhuxian_tower) end
  return (character.floors or {})[TOWER] or 0
end

-- Everybody may begin the trial on its first floor.
local function highestFloor(player, type)
  return PbMissionTypeFinishLevelResp { inst_type = type, level = floors(player)[type] or type == TRIAL and 1 or nil }
end
mission.ACTION_CLIENT_GET_MISSION_TYPE_LEVEL = highestFloor

-- Who fights there keeps one entry back for his victory.
local function entriesToSweep(player, id)
  local run = player.run
  local isFighting = run and run.instance.id == id and not run.isOver and not run.isFree
  return recordOf(player, id).times - (isFighting and 1 or 0)
end

function mission.ACTION_MOP_UP_MISSION(player, id, allEntries)
  local ticket, record = rulesOf(instanceOf(id)).mop_up_ticket_id, recordOf(player, id)
  if not ticket or record.star < ALL_STARS then refuse(CANT_SWEEP) end
  local entries = entriesToSweep(player, id)
  if entries < 1 then refuse(record.times > 0 and LAST_IS_IN_USE or NO_ENTRIES) end
  local runs = allEntries == 1 and entries or 1
  spend(player, ticket, runs)
  record.times = record.times - runs
  fire("swept", player, id, runs)
  return PbMopUpReward { mission_id = id, leave_times = record.times, all_rewards = rewardRuns(player, id, runs) }
end

function prices.ACTION_GET_PRICE_BUY_COUNT(player, priceId)
  return PbPriceList { price_info = { { price_id = priceId, buy_count = bought(player)[tables.price_list[priceId].type] } } }
end

local function mostToBuy(player, instance)
  return tonumber(tables.vip_sys[rulesOf(instance).vip_buy_limit]["vip_" .. (player.entity.vip_right_level or 0)])
end

function mission.ACTION_MISSION_TYPE_BUY_TIMES(player, id)
  local instance, record = instanceOf(id), recordOf(player, id)
  local price = tables.price_list[rulesOf(instance).buy_times_price_id] or refuse(NOTHING_TO_BUY)
  local count = (bought(player)[instance.type] or 0) + 1
  if count > mostToBuy(player, instance) then refuse(NOTHING_TO_BUY) end
  local cost = price.price_list[2][count] or refuse(NOTHING_TO_BUY)
  spend(player, GOLD, cost)
  bought(player)[instance.type] = count
  record.times = record.times + 1
  fire("entryBought", player, id)
  return PbBuyTimesResp { mission_id = id, times = record.times, buy_times = count }
end

function on.use(player, itemId, count)
  if itemId == RIFT_TOKEN then recordOf(player, RIFT).times = recordOf(player, RIFT).times + count end
end

-- Nobody wins twice on a floor of the tower, or against a boss of the main line.
function isBehind(player, instanceId)
  local instance = tables.instance[instanceId]
  local isOver = instance.type == TOWER or instance.type == MAIN_LINE or not hasEntry(player, instance)
  return isOver and recordOf(player, instanceId).star > 0
end

-- ---- What a run changes. A dungeon without a daily number has no limit.

entryChecks = entryChecks or {}
table.insert(entryChecks, function(player, instance, isFree)
  if not isFree and not hasEntry(player, instance) then refuse(NO_ENTRIES) end
  local floor = floorOf(instance.id)
  if floor and floor ~= (floors(player)[TOWER] or 0) + 1 then refuse(NOT_THE_NEXT_FLOOR) end
end)

function on.entered(player, instance)
  if player.run.isFree then return end
  local used = player:saved("entriesUsed")
  used[instance.type] = (used[instance.type] or 0) + 1
end

-- A run through the trial begins a little below the highest floor. One guardian waits there, and who beats it fast skips
-- some floors.
local function tellGuardians(player, count)
  mission.tell(player, "ACTION_MISSION_REMAINDER_MONSTER_NUM", PbMonsterNums { nums = count })
end

function on.slain(player)
  if player.run.instance.type == TRIAL then tellGuardians(player, 0) end
end

function on.prepared(player, instance)
  if instance.type ~= TRIAL then return end
  tellGuardians(player, 1)
  local highest = tables.artisan_trial_floor[floors(player)[TRIAL]]
  player.run.floor = highest and highest.start_floor or 1
  mission.tell(player, "ACTION_MISSION_NOW_FLOOR_PASS_TIME", PbNowFloorPassTimeResp { now_floor = player.run.floor })
end

local function floorReached(run)
  local limits, skipped = table.unpack(tables.artisan_trial_floor[run.floor].floor_next)
  for i, seconds in ipairs(limits) do
    if now() - run.startedAt <= seconds then return math.min(run.floor + skipped[i], #tables.artisan_trial_floor) end
  end
  return run.floor
end

-- Only a victory uses up an entry: his quest may ask for this dungeon, and lost fights would close it until tomorrow.
-- Each floor of the tower is a dungeon of its own; a victory in the trial opens the next floor there.
function on.won(player, id, stars)
  local record, floor = recordOf(player, id), floorOf(id)
  record.star = math.max(record.star, stars)
  if tables.instance[id].daily_times and not player.run.isFree then record.times = math.max(0, record.times - 1) end
  local type = tables.instance[id].type
  if type == TRIAL then floor = floorReached(player.run) end
  if not floor then return end
  player.run.floor = floor
  floors(player)[type] = math.max(floors(player)[type] or 0, floor)
  mission.tell(player, "ACTION_CLIENT_GET_MISSION_TYPE_LEVEL", highestFloor(player, type))
end

function on.newDay(player)
  player.character.entriesBought, player.character.entriesUsed = nil, nil
  for id, record in pairs(player:saved("dungeons")) do
    local daily = tables.instance[id].daily_times
    record.times = daily and math.max(record.times or 0, daily)
  end
end

-- For journeys that have no time to fight.
function command.stars(player, id, stars) recordOf(player, id).star = stars end
function command.floor(player, type, floor) floors(player)[type] = floor end
