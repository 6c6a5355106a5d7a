-- A team goes into a dungeon together: when one of it wants to enter, all say whether they are ready. Townspeople say so
-- and stay at home.

local mission = actions("mission_action_req", "OnMissionResp")
local team = actions("team_action_req", "OnTeamResp")

local FIELD, READY = 1, 1
local GOES_ON, IS_OVER = 0, 1 -- codes of the answer
local entries = {} -- by the number of the team

local function membersOf(teamId)
  local members = {}
  for _, group in ipairs { players(), townspeople() } do
    for _, one in ipairs(group) do
      if one.entity and one.entity.team_id == teamId then table.insert(members, one) end
    end
  end
  return members
end

local function tellMembers(entry, code)
  local message = PbEnterMission { mission_id = entry.instance, ready_dbids = entry.ready }
  for _, member in ipairs(entry.members) do team.tell(member, "ACTION_TEAM_WAIT_ENTER_MISSION", code, message) end
end

function mission.ACTION_ENTER_MISSION(player, id)
  local teamId = player.entity.team_id or 0
  local members = teamId ~= 0 and membersOf(teamId) or {}
  local instance = tables.instance[id]
  if #members < 2 or not instance or instance.type == FIELD then return enterInstance(player, id) end
  entries[teamId] = { instance = id, members = members, ready = {} }
  tellMembers(entries[teamId], GOES_ON)
  return false
end

function team.ACTION_TEAM_ENTER_MISSION_PREPARE(player, _, answer)
  local teamId = player.entity.team_id
  local entry = entries[teamId]
  if not entry then return 0 end
  if answer == READY then table.insert(entry.ready, player.character.dbid) end
  local isOver = answer ~= READY or #entry.ready == #entry.members
  if isOver then entries[teamId] = nil end
  tellMembers(entry, isOver and IS_OVER or GOES_ON)
  if not isOver or answer ~= READY then return 0 end
  for _, member in ipairs(entry.members) do
    if member.session then enterInstance(member, entry.instance) end
  end
  return 0
end

function habits.ACTION_TEAM_WAIT_ENTER_MISSION(person, code, message)
  local entry = PbEnterMission(message)
  for _, dbid in ipairs(entry.ready_dbids or {}) do
    if dbid == person.character.dbid then return end
  end
  if code == GOES_ON then person:ask("team_action_req", "ACTION_TEAM_ENTER_MISSION_PREPARE", entry.mission_id, READY) end
end
