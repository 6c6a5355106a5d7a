-- A team goes into a dungeon for teams together: when one of it wants to enter, all say whether they are ready. Who says
-- nothing enters when the time is up. When one of them may not or won't go there, all read who, and nobody enters.

local mission = actions("mission_action_req", "OnMissionResp")
local team = actions("team_action_req", "OnTeamResp")

local READY, SECONDS_TO_ANSWER = 1, 1112
local GOES_ON, IS_OVER = 0, 1 -- codes of the answer
local reasons = { [2704] = 36806, [33205] = 36807 }  -- for the others, by what he would read alone
local ANY_REASON, SAID_NO = 36808, 36809
local entries = {} -- by the number of the team

local function membersOf(teamId)
  local members = {}
  for _, one in ipairs(everybody()) do
    if one.entity.team_id == teamId and not one.entity.isHidden then table.insert(members, one) end
  end
  return members
end

local function tellMembers(entry, code)
  local message = PbEnterMission { mission_id = entry.instance, ready_dbids = entry.ready }
  for _, member in ipairs(membersOf(entry.team)) do
    team.tell(member, "ACTION_TEAM_WAIT_ENTER_MISSION", code, message)
  end
end

local function isReady(entry, member) return has(entry.ready, member.character.dbid) end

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

local function tellWhoStays(teamId, name, reason)
  for _, member in ipairs(membersOf(teamId)) do
    team.fail(member, "ACTION_TEAM_WAIT_ENTER_MISSION", reason, 0, "", { name })
  end
end

-- Townspeople fight in dungeons. The bosses of the open maps belong to those who play.
local function staysInTown(member, instance)
  return not member.session and not isRunHere(mapOfTeams(tables.instance[instance]))
end

-- Nobody is called away by his team while he fights against the clock.
local function checkMember(member, instance, leader)
  if staysInTown(member, instance) then return end
  local run = member.run
  local isFighting = run and run.instance.time_lose and not run.isOver
  if isFighting and member ~= leader then refuse(ANY_REASON) end
  checkEntry(member, instance)
end

-- If not, all read who can't.
local function mayAllEnter(teamId, instance, leader)
  for _, member in ipairs(membersOf(teamId)) do
    local mayEnter, refusal = host.guarded(checkMember, member, instance, leader)
    if not mayEnter then
      tellWhoStays(teamId, member.entity.name, reasons[refusal.errorId] or ANY_REASON)
      return false
    end
  end
  return true
end

local function sayGoodbye(friend)
  local TEXT, TEAM, words = 1, 14, "Somebody has to stay and watch the town. Good luck!"
  friend:ask("chat_action_req", "CHAT_REQ", 0, TEAM, words, { TEXT, 0, 0, "", "" })
end

-- The first of those who stay speaks for all.
local function follow(friends, player, instance)
  local first = friends[1]
  if first and staysInTown(first, instance) then return sayGoodbye(first) end
  for _, friend in ipairs(friends) do takeAlong(friend, player) end
end

local function enterTogether(entry)
  finish(entry)
  if not mayAllEnter(entry.team, entry.instance, entry.leader) then return end
  local number, heroes, friends = newId(), {}, {}
  for _, member in ipairs(membersOf(entry.team)) do
    table.insert(member.session and heroes or friends, member)
  end
  for _, hero in ipairs(heroes) do enterInstance(hero, entry.instance, number) end
  if heroes[1] then follow(friends, heroes[1], entry.instance) end
end

function mission.ACTION_ENTER_MISSION(player, id)
  local teamId, instance = player.entity.team_id or 0, checkEntry(player, id)
  local isAlone = teamId == 0 or #membersOf(teamId) < 2
  if isAlone or not isForTeams(instance) then return enterInstance(player, id) end
  if entries[teamId] or not mayAllEnter(teamId, id, player) then return false end  -- one question after the other
  local entry = { team = teamId, instance = id, leader = player, ready = {} }
  entries[teamId] = entry
  tellMembers(entry, GOES_ON)
  after(tonumber(tables.global_params[SECONDS_TO_ANSWER].value) + 1, function()
    if entries[teamId] == entry then enterTogether(entry) end
  end)
  return false
end

function team.ACTION_TEAM_ENTER_MISSION_PREPARE(player, instance, answer)
  local entry = entries[player.entity.team_id]
  if not entry or entry.instance ~= instance then return 0 end  -- a late answer to the last question
  if answer ~= READY then
    finish(entry)
    tellWhoStays(entry.team, player.entity.name, SAID_NO)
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
