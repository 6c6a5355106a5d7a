-- Teams of up to three. They last while the server runs: a team has its captain first, and players by their dbid. Who
-- recruits in the chat is joined by townspeople.

local team = actions("team_action_req", "OnTeamResp")

local IN_A_TEAM, NO_TEAM, FULL, NOT_CAPTAIN, NOBODY, TOO_YOUNG = 36800, 36801, 36802, 36803, 36804, 36805
local HAS_A_TEAM = 36810  -- about another player
local MOST, LEVEL = 3, 1135  -- members; the row of global_params with the level at which teams open

local teams, lastId = {}, 0

local function teamOf(player) return teams[player.entity.team_id or 0] end
local function isFull(one) return #one.members >= MOST end

-- Before that his client shows him neither an invitation nor his team.
local function mayJoin(player) return player.entity.level >= tonumber(tables.global_params[LEVEL].value) end

local function infoOf(one, inviter)
  local members = {}
  for i, dbid in ipairs(one.members) do members[i] = card("PbTeamMember", known(dbid)) end
  return PbTeamInfo { team_id = one.id, captain_dbid = one.members[1], inviter_dbid = inviter, goal_id = one.goal,
                      goal_lv_min = one.minLevel, goal_lv_max = one.maxLevel, members = members }
end

local function tellAll(one, action, code, message, except)
  for _, dbid in ipairs(one.members) do
    local member = person(dbid)
    if member and member ~= except then team.tell(member, action, code, message) end
  end
end

local function captainsTeam(player)
  local own = teamOf(player) or refuse(NO_TEAM)
  if own.members[1] ~= player.character.dbid then refuse(NOT_CAPTAIN) end
  return own
end

local function found(player)
  if teamOf(player) then refuse(IN_A_TEAM) end
  lastId = lastId + 1
  teams[lastId] = { id = lastId, members = { player.character.dbid }, applicants = {}, invited = {} }
  player.entity.team_id = lastId
  return teams[lastId]
end

-- Who stands in which tab of the window.
local tabs = {
  function(player, other) return other.map == player.map end,  -- nearby
  function(player, other) return isFriend(player, other.character.dbid) end,
  function(player, other)
    local guild = player.entity.alliance_id or 0
    return guild ~= 0 and other.entity.alliance_id == guild
  end,
}

local function candidatesFor(player)
  local candidates, belongs = {}, tabs[player.candidatesTab]
  for _, other in ipairs(everybody()) do
    local isFree = other ~= player and not other.entity.isHidden and not teamOf(other) and mayJoin(other)
    if isFree and belongs(player, other) then
      table.insert(candidates, card("PbTeamMember", other.character))
    end
  end
  return PbCandidateList { query_type = player.candidatesTab, candidates = candidates }
end

-- Its captain may still be looking at the list.
local function tellCandidates(one)
  local captain = person(one.members[1])
  if not captain or not captain.candidatesTab then return end
  team.tell(captain, "ACTION_TEAM_QUERY_CANDIDATE", 0, candidatesFor(captain))
end

-- The others hear of it with the code that `action` has for them. A refusal names what was accepted: then it goes from
-- the list of whoever has accepted it.
local function join(player, one, action, codeOfOthers, accepted)
  if teamOf(player) then refuse(IN_A_TEAM, accepted) end
  if isFull(one) then refuse(FULL, accepted) end
  one.invited[player.character.dbid] = nil
  table.insert(one.members, player.character.dbid)
  player.entity.team_id = one.id
  if isFull(one) and one.call then one.call:stop() end  -- a place that he frees is for a friend
  tellAll(one, action, codeOfOthers, infoOf(one), player)
  tellCandidates(one)
end

local function firstPlayerIn(one)
  for place, dbid in ipairs(one.members) do
    local member = person(dbid)
    if member and member.session then return place end
  end
end

-- Those from town lead no team, and keep none by themselves: the next player may want them.
local function findCaptain(one)
  local members, place = one.members, firstPlayerIn(one)
  if place then
    members[1], members[place] = members[place], members[1]
    return tellAll(one, "ACTION_TEAM_CHANGE_CAPTAIN", members[1])
  end
  for _, dbid in ipairs(members) do person(dbid).entity.team_id = 0 end
  teams[one.id] = nil
end

local function part(player, action)
  local one = teamOf(player)
  local wasCaptain = one.members[1] == player.character.dbid
  for i, dbid in ipairs(one.members) do
    if dbid == player.character.dbid then table.remove(one.members, i) end
  end
  player.entity.team_id = 0
  team.tell(player, action, 0)
  tellAll(one, action, player.character.dbid, PbTeamMember(card("PbTeamMember", player.character)))
  if wasCaptain or not firstPlayerIn(one) then findCaptain(one) end
end

function on.play(player) player.entity.team_id = 0 end
function on.start()
  for _, person in ipairs(townspeople()) do person.entity.team_id = 0 end  -- teams of an earlier run
end
function on.leave(player)
  if player.character and teamOf(player) then part(player, "ACTION_TEAM_LEAVE") end
end

function team.ACTION_TEAM_CREATE(player) return 0, infoOf(found(player)) end

function team.ACTION_TEAM_QUERY_INFO(player)
  local own = teamOf(player)
  if not own then return false end
  return 0, infoOf(own)
end

function team.ACTION_TEAM_INVITE(player, dbid)
  local other = present(dbid) or refuse(NOBODY)
  local own = teamOf(player)
  if own and isFull(own) then refuse(FULL) end
  if teamOf(other) then refuse(HAS_A_TEAM) end
  if not mayJoin(other) then refuse(TOO_YOUNG) end
  if not own then
    own = found(player)
    team.tell(player, "ACTION_TEAM_QUERY_INFO", 0, infoOf(own))
  end
  own.invited[dbid] = true
  team.tell(other, "ACTION_TEAM_INVITE", 0, infoOf(own, player.character.dbid))
  return dbid
end

function team.ACTION_TEAM_ACCEPT_INVITE(player, teamId)
  local one = teams[teamId]
  if not one or not one.invited[player.character.dbid] then refuse(NO_TEAM, teamId) end
  join(player, one, "ACTION_TEAM_ACCEPT_INVITE", 1, teamId)
  return 0, infoOf(one)
end

local function apply(player, one)
  if not mayJoin(player) then refuse(TOO_YOUNG) end
  if isFull(one) then refuse(FULL) end
  one.applicants[player.character.dbid] = true
  local captain = person(one.members[1])
  if captain then team.tell(captain, "ACTION_TEAM_APPLY", 0, PbTeamMember(card("PbTeamMember", player.character))) end
  return one.id
end

function team.ACTION_TEAM_APPLY(player, teamId) return apply(player, teams[teamId] or refuse(NO_TEAM)) end
function team.ACTION_TEAM_APPLY_BY_DBID(player, dbid)
  local other = person(dbid) or refuse(NOBODY)
  team.tell(player, "ACTION_TEAM_APPLY", apply(player, teamOf(other) or refuse(NO_TEAM)))
  return 0
end

function team.ACTION_TEAM_ACCEPT_APPLY(player, dbid)
  local own, applicant = captainsTeam(player), person(dbid) or refuse(NOBODY, dbid)
  if not own.applicants[dbid] then refuse(NOBODY, dbid) end
  own.applicants[dbid] = nil
  if teamOf(applicant) then refuse(HAS_A_TEAM, dbid) end
  join(applicant, own, "ACTION_TEAM_ACCEPT_APPLY", 0, dbid)
  team.tell(applicant, "ACTION_TEAM_ACCEPT_APPLY", 1, infoOf(own))
  return false
end

function team.ACTION_TEAM_LEAVE(player)
  if not teamOf(player) then refuse(NO_TEAM) end
  part(player, "ACTION_TEAM_LEAVE")
  return false
end

function team.ACTION_TEAM_KICK(player, dbid)
  local own, member = captainsTeam(player), person(dbid) or refuse(NOBODY)
  if teamOf(member) ~= own then refuse(NOBODY) end
  part(member, "ACTION_TEAM_KICK")
  return false
end

-- His predecessor comes second: one from town gives the post back to the first player behind him.
function team.ACTION_TEAM_CHANGE_CAPTAIN(player, dbid)
  local own = captainsTeam(player)
  for i, member in ipairs(own.members) do
    if member == dbid then table.insert(own.members, 1, table.remove(own.members, i)) end
  end
  tellAll(own, "ACTION_TEAM_CHANGE_CAPTAIN", own.members[1])
  return false
end

function team.ACTION_TEAM_CHANGE_GOAL(player, goal, minLevel, maxLevel)
  local own = captainsTeam(player)
  own.goal, own.minLevel, own.maxLevel = goal, minLevel, maxLevel
  tellAll(own, "ACTION_TEAM_CHANGE_GOAL", 0, infoOf(own))
  return false
end

function team.ACTION_TEAM_QUERY_CANDIDATE(player, tab)
  if not tabs[tab] then return false end
  player.candidatesTab = tab
  return 0, candidatesFor(player)
end

function team.ACTION_TEAM_QUERY_STATE(player)
  local states = {}
  for i, dbid in ipairs((teamOf(player) or refuse(NO_TEAM)).members) do
    local member = present(dbid)
    states[i] = { dbid = dbid, near_by = member and member.map == player.map and 1 or 0 }
  end
  return 0, PbTeamState { members = states }
end

-- ---- Recruiting calls all the world

local RECRUITING = 12  -- a kind of line
local SECONDS_FOR_PLAYERS, SECONDS_BETWEEN = 20, 3

local function isWanted(one, other)
  local level = other.entity.level
  local isOfGoal = level >= (one.minLevel or level) and level <= (one.maxLevel or level)
  return isOfGoal and mayJoin(other) and not other.entity.isHidden and not teamOf(other)
end

local function isAnyPlayerWanted(one)
  for _, player in ipairs(playing()) do
    if isWanted(one, player) then return true end
  end
end

local function nextFromTown(one, called)
  for _, friend in ipairs(townspeople()) do
    local isFree = friend.map == friend.home.map and not friend.isHushed
    if isFree and isWanted(one, friend) and not called[friend] then return friend end
  end
end

-- Those from town come one after the other. Another player who may want to join has time to do so first.
local function callNext(one, called)
  local seconds = isAnyPlayerWanted(one) and SECONDS_FOR_PLAYERS or SECONDS_BETWEEN
  one.call = after(seconds, function()
    local friend = nextFromTown(one, called)
    if not friend or not teams[one.id] or isFull(one) then return end
    local captain = present(one.members[1])
    if captain and not captain.isOnTheWay then  -- he can answer
      called[friend] = true
      friend:ask("team_action_req", "ACTION_TEAM_APPLY", one.id)
    end
    callNext(one, called)
  end)
end

function on.said(player, _, _, kind)
  local own = teamOf(player)
  if kind ~= RECRUITING or not own then return end
  if own.call then own.call:stop() end
  callNext(own, {})
end

-- ---- Townspeople come along, let everybody in, and lead no team

function habits.ACTION_TEAM_INVITE(person, code, message)
  if code == 0 then person:ask("team_action_req", "ACTION_TEAM_ACCEPT_INVITE", PbTeamInfo(message).team_id) end
end
function habits.ACTION_TEAM_APPLY(person, code, message)
  if code == 0 then person:ask("team_action_req", "ACTION_TEAM_ACCEPT_APPLY", PbTeamMember(message).dbid) end
end
function habits.ACTION_TEAM_CHANGE_CAPTAIN(person, captain)
  local own = teamOf(person)
  local player = own and own.members[firstPlayerIn(own)]
  if player and captain == person.character.dbid then
    person:ask("team_action_req", "ACTION_TEAM_CHANGE_CAPTAIN", player)
  end
end
