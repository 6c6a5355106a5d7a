-- A team goes into a dungeon together: when one of it wants to enter, all say whether they are ready. Who says nothing
-- enters when the time is up. Townspeople say so and stay at home.

local mission = actions("mission_action_req", "OnMissionResp")
local team = actions("team_action_req", "OnTeamResp")

local FIELD, READY, SECONDS_TO_ANSWER = 1, 1, 1112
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
  for _, member in ipairs(membersOf(entry.team)) do
    team.tell(member, "ACTION_TEAM_WAIT_ENTER_MISSION", code, message)
  end
end

local function isReady(entry, member)
  for _, dbid in ipairs(entry.ready) do
    if dbid == member.character.dbid then return true end
  end
end

local function areAllReady(entry)
  for _, member in ipairs(membersOf(entry.team)) do
    if not isReady(entry, member) then return false end
  end
  return true
end

local function finish(entry)
  entries[entry.team] = nil
  tellMembers(entry, IS_OVER)
end

-- Whom the dungeon refuses hears why, and the others go without him.
local function enterTogether(entry)
  finish(entry)
  for _, member in ipairs(membersOf(entry.team)) do
    local isIn, refusal = true, nil
    if member.session then isIn, refusal = host.guarded(enterInstance, member, entry.instance) end
    if not isIn and refusal.errorId then mission.fail(member, "ACTION_ENTER_MISSION", refusal.errorId) end
  end
end

function mission.ACTION_ENTER_MISSION(player, id)
  local teamId = player.entity.team_id or 0
  local isAlone = teamId == 0 or #membersOf(teamId) < 2
  local instance = tables.instance[id]
  if isAlone or not instance or instance.type == FIELD then return enterInstance(player, id) end
  local entry = { team = teamId, instance = id, ready = {} }
  entries[teamId] = entry
  tellMembers(entry, GOES_ON)
  after(tonumber(tables.global_params[SECONDS_TO_ANSWER].value) + 1, function()
    if entries[teamId] == entry then enterTogether(entry) end
  end)
  return false
end

function team.ACTION_TEAM_ENTER_MISSION_PREPARE(player, _, answer)
  local entry = entries[player.entity.team_id]
  if not entry then return 0 end
  if answer ~= READY then
    finish(entry)
    return 0
  end
  if not isReady(entry, player) then table.insert(entry.ready, player.character.dbid) end
  if areAllReady(entry) then enterTogether(entry) else tellMembers(entry, GOES_ON) end
  return 0
end

function habits.ACTION_TEAM_WAIT_ENTER_MISSION(person, code, message)
  local entry = PbEnterMission(message)
  entry.ready = entry.ready_dbids or {}
  if code ~= GOES_ON or isReady(entry, person) then return end
  person:ask("team_action_req", "ACTION_TEAM_ENTER_MISSION_PREPARE", entry.mission_id, READY)
end
