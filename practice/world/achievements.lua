-- The achievements, as the tables achievement_data and event_cnds describe them, and the milestones of their points. A
-- character keeps both as the fields of their messages, by id.

local achievements = actions("achievement_req", "AchievementResp")

local UNDER_WAY, REACHED, DRAWN = 1, 2, 3
local NOT_DONE = 5402

local function eventOf(id)
  local event, wanted = tables.achievement_data[id].event:match("(%d+):(%d+)")
  return tonumber(event), tonumber(wanted)
end

local function recordOf(player, id)
  local all = player:saved("achievements")
  all[id] = all[id] or { achievement_id = id, status = UNDER_WAY, process = { { event_id = eventOf(id), process = 0 } } }
  return all[id]
end

local function milestoneOf(player, id)
  local all = player:saved("milestones")
  all[id] = all[id] or { achievement_id = id, status = UNDER_WAY, process = 0 }
  return all[id]
end

local function all(player, name, find)
  local list = {}
  for id in pairs(tables[name]) do table.insert(list, find(player, id)) end
  return list
end

function achievements.ACTION_ACHIEVEMENT_INFO_REQ(player)
  return PbAchievementInfo { achievementData = all(player, "achievement_data", recordOf),
                             achievePreview = all(player, "achievement_preview", milestoneOf) }
end

function on.did(player, deed, what)
  for id in pairs(tables.achievement_data) do
    local event, wanted = eventOf(id)
    local record = recordOf(player, id)
    if record.status == UNDER_WAY and isDeed(event, deed, what) then
      record.process[1].process = record.process[1].process + 1
      if record.process[1].process >= wanted then record.status = REACHED end
      achievements.tell(player, "ACTION_ACHIEVEMENT_UPDATE_RESP", PbAchievementDataList { achievementData = { record } })
    end
  end
end

local function addPoints(player, points)
  player.entity.achievement_point = (player.entity.achievement_point or 0) + points
  for id, row in pairs(tables.achievement_preview) do
    local milestone = milestoneOf(player, id)
    milestone.process = math.min(player.entity.achievement_point, row.achievement_value)
    if milestone.status == UNDER_WAY and milestone.process == row.achievement_value then milestone.status = REACHED end
  end
  achievements.tell(player, "ACTION_ACHIEVEMENT_PREVIEW_UPDATE_RESP",
                    PbAchievementPreviewList { achievePreview = all(player, "achievement_preview", milestoneOf) })
end

local function draw(player, record, row)
  if record.status ~= REACHED then refuse(NOT_DONE) end
  record.status = DRAWN
  payReward(player, row.rewards)
end

function achievements.ACTION_ACHIEVEMENT_REWARD_REQ(player, id)
  local row = tables.achievement_data[id] or refuse(NOT_DONE)
  draw(player, recordOf(player, id), row)
  addPoints(player, row.achievement_value)
  return PbAchievementDataList { achievementData = { recordOf(player, id) } }
end

function achievements.ACTION_ACHIEVEMENT_PREVIEW_REWARD_REQ(player, id)
  draw(player, milestoneOf(player, id), tables.achievement_preview[id] or refuse(NOT_DONE))
  return PbAchievementPreviewList { achievePreview = { milestoneOf(player, id) } }
end
