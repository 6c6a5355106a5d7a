-- Guilds: who is in them with which post, their depot, skills and boss. They last. A member is { dbid, post,
-- contribution }; the posts and their rights are the table alliance_position. For other files:
--   guilds()                               all of them, the strongest first
--   guildWith(player.entity.alliance_id)   nothing when he has none
--   forceOfGuild(guild)
--   on.membersChanged(guild)  on.appointed(guild)  on.enrolled(guild, character): he has joined it

local guild = actions("alliance_action_req", "OnAllianceResp")

local LEADER, MEMBER = 1, 4
local NOTICE, LET_IN, WAREHOUSE, OPEN_BOSS, RENAME, EXPEL, HAND_OVER, GRANT = 2, 3, 4, 5, 6, 7, 8, 1  -- rights
local NO_RIGHT, NO_GUILD, IN_A_GUILD, TAKEN, NO_CELL, LOW_SCORE, NO_STONES, FEW_CONTRIBUTION =
  35834, 35836, 35837, 35826, 35857, 35860, 35803, 35864
local ITEM_BAG, GOLD, CONTRIBUTION, MEDAL, STONE, SWORD = 1, 1, 63, 4001, 4002, 1000011
local GIVEN, EXCHANGED, CLEARED = 1, 2, 3  -- kinds of records
local ADDED, REMOVED = 1, 3
local NOT_ALLOWED, NO_GUILD_FOUND, FULL, NO_ROOM, NOT_HERE, ENOUGH_STONES = 35825, 35943, 35838, 2702, 36804, 35807
local TOP_LEVEL = 5102
local MOST_MEMBERS, WORTH_OF_A_STONE = 30, 20
local SALARIES = { 500, 400, 300, 200 }  -- by post

-- ---- The guilds there are at first: two of townspeople, and more than a page of others

local function newGuild(name, level)
  local new = { dbid = newId(), name = name, notice = "", level = level or 1, funds = 0, members = {}, applicants = {},
                setting = { is_auto_open = 0, lowest_force = 0, lowest_level = 1 },
                depot = {}, records = {}, lastCell = 0,
                boss = { summon_stones = 0, entered_times = 0, enter_state = 0 } }
  table.insert(memory.guilds, new)
  return new
end

local function enrol(one, character, post, contribution)
  table.insert(one.members, { dbid = character.dbid, post = post, contribution = contribution or 0 })
  local values = { alliance_id = one.dbid, alliance_name = one.name, alliance_state = 1, alliance_post = post }
  local member = person(character.dbid)
  if member then member.entity:set(values) end
  for name, value in pairs(values) do character.values[name] = value end
  fire("membersChanged", one)
  fire("enrolled", one, character)
end

local firstHalves = { "Silver", "Iron", "Golden", "Night", "Storm", "River" }
local secondHalves = { "Owls", "Hands", "Lanterns", "Riders" }
-- A leader for each of these. They live elsewhere: nobody ever meets them.
local leaders = { "Agatha", "Alban", "Beatrix", "Cedric", "Cosima", "Dunstan", "Estrid", "Gisela", "Godric", "Hilda",
                  "Ivo", "Judith", "Konrad", "Leofric", "Matilda", "Notker", "Osric", "Petra", "Rowena", "Sigrid",
                  "Tancred", "Ulrika", "Wilfred", "Ysolde" }

local function all()
  if memory.guilds then return memory.guilds end
  memory.guilds = {}
  for _, members in ipairs { { "Stone Tower", "Falk", "Anna" }, { "Quiet Bell", "Dorian", "Edda" } } do
    local one = newGuild(table.remove(members, 1), 3)
    for place, member in ipairs(members) do
      enrol(one, person(member).character, place == 1 and LEADER or MEMBER, 900 // place)
    end
    one.depot = { { cell = 1, item = { item_id = 1000013, item_cnt = 1 } },
                  { cell = 2, item = { item_id = 1000012, item_cnt = 1 } },
                  { cell = 3, item = { item_id = 1000011, item_cnt = 1 } } }
    one.lastCell = 3
  end
  for _, first in ipairs(firstHalves) do
    for _, second in ipairs(secondHalves) do newGuild(first .. " " .. second) end
  end
  return memory.guilds
end

local function personFromElsewhere(name, level, vocation)
  local character = neighbour(name, { level = level, vocation = vocation })
  character.values.fight_force = powerOf(strengthOf(character))
  return character
end

-- Each guild without members gets its leader, also those that an earlier version has left so.
function on.start()
  local place = 0
  for _, one in ipairs(all()) do
    if #one.members == 0 then
      place = place + 1
      enrol(one, personFromElsewhere(leaders[place], 14 - place // 3, place % 3 + 1), LEADER)
    end
  end
end

-- ---- Finding things

function guildWith(dbid)
  for _, one in ipairs(all()) do
    if one.dbid == dbid then return one end
  end
end

local function hasGuild(character) return (character.values.alliance_state or 0) ~= 0 end

local function memberIn(one, dbid)
  for place, member in ipairs(one.members) do
    if member.dbid == dbid then return member, place end
  end
end

local function mayDo(post, right) return has(tables.alliance_position[post].owe_rights, right) end

local function ownGuild(player, right)
  local one = guildWith(player.entity.alliance_id or 0) or refuse()  -- his client asks anyway
  if right and not mayDo(player.entity.alliance_post, right) then refuse(NO_RIGHT) end
  return one
end

local function leaderIn(one)
  for _, member in ipairs(one.members) do
    if member.post == LEADER then return member end
  end
  return one.members[1]
end

local function leaderOf(one) return known(leaderIn(one).dbid).values.name end
local function isFull(one) return #one.members >= MOST_MEMBERS end

local WIDE_FORCE = 90  -- the number of that field; see scripts/features/guildForces.lua

function forceOfGuild(one)
  local sum = 0
  for _, member in ipairs(one.members) do sum = sum + (known(member.dbid).values.fight_force or 0) end
  return sum
end

function guilds()
  local ranked, forces = table.move(all(), 1, #all(), 1, {}), {}
  for _, one in ipairs(ranked) do forces[one] = forceOfGuild(one) end
  table.sort(ranked, function(a, b)
    if forces[a] ~= forces[b] then return forces[a] > forces[b] end
    return a.dbid < b.dbid
  end)
  return ranked
end

local function fundsFor(level)
  if not tables.alliance_level[level] then return math.huge end
  local sum = 0
  for reached = 1, level do sum = sum + (tables.alliance_level[reached].prosperity_cost or 0) end
  return sum
end

-- What he gives to the guild counts beside his name, and pays for its skills.
local function contribute(player, one, worth)
  local member = memberIn(one, player.character.dbid)
  member.contribution = member.contribution + worth
  one.funds = one.funds + worth
  while one.funds >= fundsFor(one.level + 1) do one.level = one.level + 1 end
  player.entity.alliance_contribution = (player.entity.alliance_contribution or 0) + worth
end

local function tellAll(one, action, message)
  for _, member in ipairs(one.members) do
    local online = person(member.dbid)
    if online then guild.tell(online, action, message) end
  end
end

local function pageSize() return tonumber(tables.global_params[1080].value) end

local function page(list, index, make)
  local records = {}
  local last = math.min(index * pageSize(), #list)
  for i = (index - 1) * pageSize() + 1, last do table.insert(records, make(list[i], i)) end
  return records
end

-- ---- Joining and founding

local function isApplicant(one, dbid)
  for place, other in ipairs(one.applicants) do
    if other == dbid then return place end
  end
end

local function cardOf(one, rank, player)
  return { alliance_dbid = one.dbid, alliance_name = one.name, leader_name = leaderOf(one), alliance_level = one.level,
           [WIDE_FORCE] = forceOfGuild(one),
           alliance_member_count = #one.members, member_max_count = MOST_MEMBERS, member_rank = rank,
           applied_alliance = isApplicant(one, player.character.dbid) and 1 or 0 }
end

local function pageOfGuilds(player, index)
  local cards = page(guilds(), index, function(one, rank) return cardOf(one, rank, player) end)
  return PbAllianceRankList { alliances = cards, page_index = index }
end
function guild.ACTION_ALLIANCE_RANK_REQ(player, index)
  player.guildSought = nil
  return pageOfGuilds(player, index)
end

local function guildsCalled(player, name)
  local found = {}
  for rank, one in ipairs(guilds()) do
    if one.name:lower():find(name:lower(), 1, true) then table.insert(found, cardOf(one, rank, player)) end
  end
  if #found == 0 then refuse(NO_GUILD_FOUND) end
  return PbAllianceRankList { alliances = found, page_index = 1 }
end
function guild.ACTION_ALLIANCE_SEARCH_REQ(player, name)
  player.guildSought = name
  return guildsCalled(player, name)
end

local function applicantsOf(one)
  local cards = {}
  for i, dbid in ipairs(one.applicants) do
    local values = known(dbid).values
    cards[i] = { member_dbid = dbid, member_name = values.name, member_level = values.level,
                 member_head = values.vocation,
                 member_vip = values.vip_level, member_fight = values.fight_force }
  end
  return PbAllianceApplyerList { applyers = cards }
end

-- Whose post lets him answer them sees a red dot.
local function tellApplicants(one) tellAll(one, "ACTION_ALLIANCE_APPLYERS_REQ", applicantsOf(one)) end

function on.play(player)
  local one = guildWith(player.entity.alliance_id or 0)
  if one then guild.tell(player, "ACTION_ALLIANCE_APPLYERS_REQ", applicantsOf(one)) end
end

-- Who has found a guild no longer applies to others.
local function endApplications(dbid)
  for _, one in ipairs(all()) do
    local place = isApplicant(one, dbid)
    if place then
      table.remove(one.applicants, place)
      tellApplicants(one)
    end
  end
end
function on.enrolled(_, character) endApplications(character.dbid) end

-- A leader who lives elsewhere looks in half a minute later, and lets everybody in.
local function answerFromElsewhere(one, dbid)
  local leader = known(leaderIn(one).dbid)
  if not isOfTown(leader) or person(leader.dbid) then return end
  after(30, function()
    if not isApplicant(one, dbid) or isFull(one) then return end
    leader.seenAt = math.floor(now())
    enrol(one, known(dbid), MEMBER)
  end)
end

function on.start()
  for _, one in ipairs(all()) do
    local applicants = one.applicants
    one.applicants = {}
    for _, dbid in ipairs(applicants) do
      if not hasGuild(known(dbid)) then  -- an earlier version kept the others, too
        table.insert(one.applicants, dbid)
        answerFromElsewhere(one, dbid)
      end
    end
  end
end

local function apply(character, one)
  local dbid, values, setting = character.dbid, character.values, one.setting
  if hasGuild(character) then refuse(IN_A_GUILD) end
  if isApplicant(one, dbid) then return end
  if isFull(one) then refuse(FULL) end
  local isStrong = values.level >= setting.lowest_level and (values.fight_force or 0) >= setting.lowest_force
  if setting.is_auto_open == 1 and isStrong then
    enrol(one, character, MEMBER)
    return
  end
  table.insert(one.applicants, dbid)
  tellApplicants(one)
  answerFromElsewhere(one, dbid)
end

function guild.ACTION_ALLIANCE_APPLY_JOIN_REQ(player, dbid)
  apply(player.character, guildWith(dbid) or refuse(NO_GUILD))
  return PbAllianceApplyState { alliance_dbid = dbid }
end

function guild.ACTION_ALLIANCE_ONEKEY_APPLY_REQ(player)
  for _, one in ipairs(all()) do
    if not hasGuild(player.character) and not isFull(one) then
      apply(player.character, one)
      guild.tell(player, "ACTION_ALLIANCE_APPLY_JOIN_REQ", PbAllianceApplyState { alliance_dbid = one.dbid })
    end
  end
end

local function pay(player, parameter)
  local cost = {}
  for itemId, count in tables.global_params[parameter].value:gmatch("(%d+):(%d+)") do
    cost[tonumber(itemId)] = tonumber(count)
  end
  spendAll(player, { cost })
end

local function freeName(name)
  name = trimmed(name)
  if name == "" or hasMarkup(name) then refuse(NOT_ALLOWED) end
  for _, one in ipairs(all()) do
    if one.name == name then refuse(TAKEN) end
  end
  return name
end

-- They live elsewhere, too, and look for a guild. When all have one, others of the same names come, with a number.
local seekers = { "Adelheid", "Bruno", "Gerda", "Hartmut", "Irmgard", "Lothar", "Ottilie", "Ruprecht" }
local function seeker(place)
  local round = (place - 1) // #seekers + 1
  local name = seekers[(place - 1) % #seekers + 1] .. (round > 1 and round or "")
  local isPlayer = isTaken(name) and not memory.townspeople[name]
  return not isPlayer and personFromElsewhere(name, 8 + place % 5, place % 3 + 1)
end

-- Those in town who have no guild, and others until there are two.
local function applicantsForNew()
  local free, place = {}, 0
  for _, other in ipairs(townspeople()) do
    if not hasGuild(other.character) then table.insert(free, other.character) end
  end
  while #free < 2 do
    place = place + 1
    local other = seeker(place)
    if other and not hasGuild(other) then table.insert(free, other) end
  end
  return free
end

function guild.ACTION_ALLIANCE_CREATE_REQ(player, name)
  if hasGuild(player.character) then refuse(IN_A_GUILD) end
  name = freeName(name)
  pay(player, 1071)
  local one = newGuild(name)
  enrol(one, player.character, LEADER)
  for _, other in ipairs(applicantsForNew()) do
    after(2, function()
      if guildWith(one.dbid) then apply(other, one) end
    end)
  end
end

function guild.ACTION_ALLIANCE_INVITE_JOIN_REQ(player, dbid)
  local one = ownGuild(player)
  local other = present(dbid) or refuse(NOT_HERE)
  if other.wantsNoGuild then return end
  other.guildsInviting = other.guildsInviting or {}
  other.guildsInviting[one.dbid] = true
  guild.tell(other, "ACTION_ALLIANCE_RECIVE_JOIN_REQ",
             PbInviteMessage { alliance_dbid = one.dbid, alliance_name = one.name,
                               inviter_post = player.entity.alliance_post,
                               inviter_dbid = player.character.dbid, inviter_name = player.entity.name })
end

-- Who wants to hear of no other guild hears of none until he logs in again.
function guild.ACTION_ALLIANCE_RESPONE_JOIN_REQ(player, answer, _, dbid, isForAll)
  local AGREED = 2
  player.wantsNoGuild = player.wantsNoGuild or isForAll == 1
  local isInvited = player.guildsInviting and player.guildsInviting[dbid]
  if answer ~= AGREED or hasGuild(player.character) then return false end
  local one = isInvited and guildWith(dbid) or refuse(NO_GUILD)
  if isFull(one) then refuse(FULL) end
  enrol(one, player.character, MEMBER)
  return false
end

function habits.ACTION_ALLIANCE_RECIVE_JOIN_REQ(person, message)
  local invitation = PbInviteMessage(message)
  person:ask("alliance_action_req", "ACTION_ALLIANCE_RESPONE_JOIN_REQ", 2, invitation.inviter_dbid,
             invitation.alliance_dbid, 0)
end

-- ---- The guild and its members

local function profileOf(one)
  return PbAllianceHomeData { alliance_dbid = one.dbid, alliance_name = one.name, alliance_notice = one.notice,
                              alliance_leader_name = leaderOf(one), alliance_prosperity = one.funds,
                              alliance_level = one.level }
end

function guild.ACTION_ALLIANCE_PROFILE_REQ(player) return profileOf(ownGuild(player)) end

function guild.ACTION_ALLIANCE_MOD_NOTICE_REQ(player, notice)
  local one = ownGuild(player, NOTICE)
  one.notice = notice
  tellAll(one, "ACTION_ALLIANCE_PROFILE_REQ", profileOf(one))
end

function guild.ACTION_ALLIANCE_MOD_NAME_REQ(player, name)
  local one = ownGuild(player, RENAME)
  name = freeName(name)
  pay(player, 1078)
  one.name = name
  for _, member in ipairs(one.members) do
    known(member.dbid).values.alliance_name = name
    if person(member.dbid) then person(member.dbid).entity.alliance_name = name end
  end
  tellAll(one, "ACTION_ALLIANCE_PROFILE_REQ", profileOf(one))
end

function on.newDay(player) player.entity.alliance_salary = 0 end

function guild.ACTION_ALLIANCE_DRAW_SALARY_REQ(player)
  ownGuild(player)
  if player.entity.alliance_salary == 1 then return false end
  player.entity.alliance_salary = 1
  award(player, { { item_id = GOLD, item_cnt = SALARIES[player.entity.alliance_post] } })
end

local function pageOfMembers(one, index)
  local cards = page(one.members, index, function(member)
    local values = known(member.dbid).values
    return { member_dbid = member.dbid, member_name = values.name, member_level = values.level,
             member_vocation = values.vocation,
             member_post = member.post, member_contribution = member.contribution,
             member_online = present(member.dbid) and 1 or 0, [WIDE_FORCE] = values.fight_force,
             member_offline = lastSeen(known(member.dbid)) }
  end)
  return PbAllianceMembers { members = cards, page_index = index }
end
function guild.ACTION_ALLIANCE_MEMBERS_REQ(player, index) return pageOfMembers(ownGuild(player), index) end

function on.membersChanged(one)
  for index = 1, (#one.members - 1) // pageSize() + 1 do
    tellAll(one, "ACTION_ALLIANCE_MEMBERS_REQ", pageOfMembers(one, index))
  end
end

local function territoriesOf(player)
  local own = {}
  for rank, one in ipairs(guilds()) do
    if one.dbid == player.entity.alliance_id then own = { alliance_rank = rank, [WIDE_FORCE] = forceOfGuild(one) } end
  end
  own.territories = {}
  for id = 1, 3 do
    local holder = guildOfTerritory(id)
    if holder then table.insert(own.territories, { territory_id = id, alliance_dbid = holder.dbid }) end
  end
  return PbTerritoryDatas(own)
end
guild.ACTION_ALLIANCE_TERRITORY_REQ = territoriesOf

-- Above the members stands the power of them all.
function guild.ACTION_ALLIANCE_FIGHT_RANK_REQ(player, index)
  guild.tell(player, "ACTION_ALLIANCE_TERRITORY_REQ", territoriesOf(player))
  local ranked = table.move(ownGuild(player).members, 1, MOST_MEMBERS, 1, {})
  local function force(member) return known(member.dbid).values.fight_force or 0 end
  table.sort(ranked, function(a, b) return force(a) > force(b) end)
  local answer = { page_index = index, self_fight = player.entity.fight_force,
                   [WIDE_FORCE] = player.entity.fight_force }
  for rank, member in ipairs(ranked) do
    if member.dbid == player.character.dbid then answer.self_rank = rank end
  end
  answer.rank_datas = page(ranked, index, function(member, rank)
    local values = known(member.dbid).values
    return { member_dbid = member.dbid, member_name = values.name, member_head = values.vocation, member_rank = rank,
             member_fight = values.fight_force, member_post = member.post }
  end)
  return PbFightRankDatas(answer)
end

local function appoint(one, dbid, post)
  local member = memberIn(one, dbid) or refuse(NO_GUILD)
  member.post = post
  known(dbid).values.alliance_post = post
  if person(dbid) then person(dbid).entity.alliance_post = post end
  tellAll(one, "ACTION_ALLIANCE_MOD_MEMBER_REQ", PbAllianceMembers { members = { { member_dbid = dbid,
                                                                                   member_post = post } } })
  tellApplicants(one)
  fire("appointed", one)
end

-- Of the highest post, and of those the one who has been there longest.
local function appointLeader(one)
  local next = one.members[1]
  for _, member in ipairs(one.members) do
    if member.post < next.post then next = member end
  end
  appoint(one, next.dbid, LEADER)
end

local function dissolve(one)
  for i, other in ipairs(memory.guilds) do
    if other == one then table.remove(memory.guilds, i) end
  end
  fire("dissolved", one)
end

local function part(one, dbid)
  local member, place = memberIn(one, dbid)
  table.remove(one.members, place)
  local values, online = { alliance_id = 0, alliance_name = "", alliance_state = 0, alliance_post = 0 }, person(dbid)
  if online then online.entity:set(values) end
  for name, value in pairs(values) do known(dbid).values[name] = value end
  if #one.members > 0 then
    if member.post == LEADER then appointLeader(one) end
    fire("membersChanged", one)
    tellAll(one, "ACTION_ALLIANCE_PROFILE_REQ", profileOf(one))
  else
    dissolve(one)
  end
end

function guild.ACTION_ALLIANCE_ACTIVE_QUIT_REQ(player) part(ownGuild(player), player.character.dbid) end

function guild.ACTION_ALLIANCE_KICKOUT_REQ(player, dbid)
  local one = ownGuild(player, EXPEL)
  local member = memberIn(one, dbid)
  if not member then return end
  if member.post <= player.entity.alliance_post then refuse(NO_RIGHT) end
  part(one, dbid)
end

-- A guild has one leader: his post is only handed over.
function guild.ACTION_ALLIANCE_GRANT_POST_REQ(player, dbid, option, post)
  local GRANTED = 2
  local one, newPost = ownGuild(player, GRANT), option == GRANTED and post or MEMBER
  local canBeGranted = newPost ~= LEADER and tables.alliance_position[newPost]
  if not canBeGranted or dbid == leaderIn(one).dbid then refuse(NO_RIGHT) end
  appoint(one, dbid, newPost)
end

function guild.ACTION_ALLIANCE_TRANS_POST_REQ(player, dbid)
  local one = ownGuild(player, HAND_OVER)
  if dbid == player.character.dbid then return end
  appoint(one, dbid, LEADER)
  appoint(one, player.character.dbid, MEMBER)
  tellAll(one, "ACTION_ALLIANCE_PROFILE_REQ", profileOf(one))
end

-- ---- Applicants

function guild.ACTION_ALLIANCE_APPLYERS_REQ(player) return applicantsOf(ownGuild(player)) end
function guild.ACTION_ALLIANCE_SETTING_REQ(player) return PbAllianceSetting(ownGuild(player).setting) end

function guild.ACTION_ALLIANCE_SET_APPLY_REQ(player, setting)
  ownGuild(player, LET_IN).setting = { is_auto_open = setting[1], lowest_force = setting[2], lowest_level = setting[3] }
end

-- He may apply anew: in the list that he sees the guild is no longer marked.
local function tellRefused(one, dbid)
  local applicant = person(dbid)
  if not applicant then return end
  if applicant.guildSought then
    return guild.tell(applicant, "ACTION_ALLIANCE_SEARCH_REQ", guildsCalled(applicant, applicant.guildSought))
  end
  for rank, other in ipairs(guilds()) do
    if other == one then
      guild.tell(applicant, "ACTION_ALLIANCE_RANK_REQ", pageOfGuilds(applicant, (rank - 1) // pageSize() + 1))
    end
  end
end

function guild.ACTION_ALLIANCE_APPROVE_REQ(player, howMany, dbid, isAccepted)
  local ONE = 1
  local one = ownGuild(player, LET_IN)
  local answered = howMany == ONE and { dbid } or table.move(one.applicants, 1, #one.applicants, 1, {})
  for _, applicant in ipairs(answered) do
    if isAccepted == 1 and isFull(one) then
      tellApplicants(one)
      refuse(FULL)
    end
    local place = isApplicant(one, applicant)
    if place then table.remove(one.applicants, place) end
    if place and isAccepted == 1 and not hasGuild(known(applicant)) then enrol(one, known(applicant), MEMBER) end
    if place and isAccepted ~= 1 then tellRefused(one, applicant) end
  end
  tellApplicants(one)
end

-- Townspeople who lead a guild let in everybody.
function habits.ACTION_ALLIANCE_APPLYERS_REQ(person, message)
  local first = (PbAllianceApplyerList(message).applyers or {})[1]
  if not first or person.entity.alliance_post ~= LEADER then return end
  person:ask("alliance_action_req", "ACTION_ALLIANCE_APPROVE_REQ", 1, first.member_dbid, 1)
end

-- ---- The depot

local MOST_RECORDS = 50

local function note(one, player, kind, item)
  table.insert(one.records, 1, { option_name = player.entity.name, option_time = math.floor(now()), option_type = kind,
                                 option_item = item })
  while #one.records > MOST_RECORDS do table.remove(one.records) end
  tellAll(one, "ACTION_ALLIANCE_PKG_RECORDS_REQ", PbAlliancePkgRecords { records = one.records })
end

-- What a piece brings whoever gives it, and costs whoever takes it: as its tooltip says.
local function worthOf(item)
  local piece = tables.item_equipment[item.item_id]
  for _, row in pairs(tables.pet_equipment_devour) do
    if row.quality == piece.quality and row.equ_star == (piece.equ_star or 0) and row.stairs == (piece.stairs or 0) then
      return row.donate_score
    end
  end
  return 0
end

local function cellIn(one, cell)
  for place, stored in ipairs(one.depot) do
    if stored.cell == cell then return stored, place end
  end
end

local function tellCell(one, change, stored)
  tellAll(one, "ACTION_ALLIANCE_CELL_ITEM_REQ", PbCellOption { exec_type = change,
                                                               cell_item = { cell_idx = stored.cell,
                                                                             item_data = stored.item } })
end

local function removeCell(one, cell)
  local stored, place = cellIn(one, cell)
  if not stored then return end
  table.remove(one.depot, place)
  tellCell(one, REMOVED, stored)
end

function guild.ACTION_ALLIANCE_PKG_ITEMS_REQ(player)
  local cells = {}
  for i, stored in ipairs(ownGuild(player).depot) do cells[i] = { cell_idx = stored.cell, item_data = stored.item } end
  return PbAlliancePkg { items = cells }
end

function guild.ACTION_ALLIANCE_PKG_RECORDS_REQ(player)
  return PbAlliancePkgRecords { records = ownGuild(player).records }
end

function guild.ACTION_ALLIANCE_DONATE_ITEM_REQ(player, cell, itemId)
  local one = ownGuild(player)
  local item = player:saved("bags")[ITEM_BAG][cell]
  if not item or item.item_id ~= itemId then refuse(NO_CELL) end
  bags.take(player, ITEM_BAG, cell, itemId, 1)
  one.lastCell = one.lastCell + 1
  local stored = { cell = one.lastCell, item = item }
  table.insert(one.depot, stored)
  local worth, taken = worthOf(item), player.character.takenFromDepot or 0
  player.entity.alliance_pkg_score = (player.entity.alliance_pkg_score or 0) + worth
  player.character.takenFromDepot = math.max(taken - worth, 0)
  contribute(player, one, math.max(worth - taken, 0))  -- what he has only brought back is no gift
  note(one, player, GIVEN, item)
  tellCell(one, ADDED, stored)
end

-- What everybody may always take, and its price.
local function usualReward(character)
  local reward, price = tables.global_params[1118].value:match("(%d+):(%d+)")
  return rewardOf(character, tonumber(reward))[1].item_id, tonumber(price)
end

-- Cell 0 is the usual reward.
function guild.ACTION_ALLIANCE_EXCHANGE_ITEM_REQ(player, cell, count)
  local one = ownGuild(player)
  local stored = cellIn(one, cell)
  if not stored and cell ~= 0 then refuse(NO_CELL) end
  count = math.max(count or 1, 1)
  local usualItem, usualPrice = usualReward(player.character)
  local price = stored and worthOf(stored.item) or usualPrice * count
  if (player.entity.alliance_pkg_score or 0) < price then refuse(LOW_SCORE) end
  local free = bags.freeCell(player, ITEM_BAG)
  if stored and not free then refuse(NO_ROOM) end
  player.entity.alliance_pkg_score = player.entity.alliance_pkg_score - price
  if stored then
    bags.put(player, ITEM_BAG, free, stored.item)  -- with all that has been worked into it
    player.character.takenFromDepot = (player.character.takenFromDepot or 0) + price
    removeCell(one, cell)
  else
    give(player, usualItem, count)
  end
  note(one, player, EXCHANGED, stored and stored.item)
end

function guild.ACTION_ALLIANCE_PKG_BATCH_REQ(player, cells)
  local one = ownGuild(player, WAREHOUSE)
  for _, cell in ipairs(cells) do removeCell(one, cell) end
  note(one, player, CLEARED)
end

-- ---- Skills

function on.brings(character, sum)
  for _, id in pairs(character.guildSkills or {}) do addEffect(sum, tables.alliance_spell[id].attri_id) end
end

function guild.ACTION_ALLIANCE_SPELL_LIST_REQ(player)
  local ids = {}
  for _, id in pairs(player:saved("guildSkills")) do table.insert(ids, id) end
  return PbAllianceSpells { learn_spells = ids }
end

local function nextLevel(spell)
  for _, row in pairs(tables.alliance_spell) do
    if row.class_group == spell.class_group and row.spell_level == spell.spell_level + 1 then return row end
  end
end

function guild.ACTION_ALLIANCE_SPELL_UPGRADE_REQ(player, id)
  local learnt = player:saved("guildSkills")[tables.alliance_spell[id].class_group]
  local next = nextLevel(tables.alliance_spell[learnt or id]) or refuse(TOP_LEVEL)
  local cost = next.learn_cost[CONTRIBUTION]
  if (player.entity.alliance_contribution or 0) < cost then refuse(FEW_CONTRIBUTION) end
  player.entity.alliance_contribution = player.entity.alliance_contribution - cost
  player:saved("guildSkills")[next.class_group] = next.id
end

-- ---- The boss; the fights stand in guildFights.lua

local WAITS, OPEN, OVER = 0, 1, 2
local BOSS_FIGHT, NONE_LEFT = 4001, 35806

-- It goes with the day on which it was called, and can be called anew so often a week.
local function bossOf(one)
  local lastDay, today = one.bossDay or 0, serverDay()
  if lastDay ~= today then one.boss.enter_state, one.bossDay = WAITS, today end
  if weekOf(lastDay) ~= weekOf(today) then one.boss.entered_times = 0 end
  return one.boss
end

-- How many bosses this week were his to fight, in whichever guilds he was.
local function bossesHad(character)
  local had = character.guildBosses
  return had and had.week == weekOf(serverDay()) and had.count or 0
end

local function countBoss(character)
  character.guildBosses = { week = weekOf(serverDay()), count = bossesHad(character) + 1 }
end

function on.enrolled(one, character)
  if bossOf(one).enter_state == OPEN then countBoss(character) end
end

local function challengesAWeek() return tonumber(tables.global_params[1097].value) end

-- Another guild brings him no more of them than the week has.
local function challengesUsed(one, character)
  return math.min(math.max(bossOf(one).entered_times, bossesHad(character)), challengesAWeek())
end

local function bossFor(player)
  local one = ownGuild(player)
  local boss = bossOf(one)
  return PbAllianceBoss { summon_stones = boss.summon_stones, enter_state = boss.enter_state, open_dbid = boss.open_dbid,
                          entered_times = challengesUsed(one, player.character) }
end
guild.ACTION_ALLIANCE_BOSS_INFO_REQ = bossFor

local function tellBoss(one)
  for _, member in ipairs(one.members) do
    local online = person(member.dbid)
    if online then guild.tell(online, "ACTION_ALLIANCE_BOSS_INFO_REQ", bossFor(online)) end
  end
end

entryChecks = entryChecks or {}
table.insert(entryChecks, function(player, instance)
  if instance.id ~= BOSS_FIGHT then return end
  local one = guildWith(player.entity.alliance_id)
  local isOpen = one and bossOf(one).enter_state == OPEN
  if not isOpen or bossesHad(player.character) > challengesAWeek() then refuse(NONE_LEFT) end
end)

function on.won(player, instance)
  if instance ~= BOSS_FIGHT then return end
  local one = ownGuild(player)
  bossOf(one).enter_state = OVER
  tellBoss(one)
end

function guild.ACTION_ALLIANCE_TOP_LEVEL_REQ() return PbAllianceDifficult { difficult_level = 1 } end

local function stonesForBoss() return tonumber(tables.global_params[1098].value) end

-- As many as the next one still lacks.
function guild.ACTION_ALLIANCE_BOSS_STONE_REQ(player)
  local one = ownGuild(player)
  local lacking = stonesForBoss() - bossOf(one).summon_stones
  if lacking <= 0 then refuse(ENOUGH_STONES) end
  local stones = math.min(owned(player, STONE), lacking)
  if stones == 0 then refuse(NO_STONES) end
  spend(player, STONE, stones)
  contribute(player, one, stones * WORTH_OF_A_STONE)
  bossOf(one).summon_stones = one.boss.summon_stones + stones
  tellBoss(one)
end

local function openBoss(one, character)
  one.boss = { summon_stones = one.boss.summon_stones - stonesForBoss(), entered_times = one.boss.entered_times + 1,
               enter_state = OPEN, open_dbid = character.dbid }
  for _, member in ipairs(one.members) do countBoss(known(member.dbid)) end
  tellBoss(one)
end

function guild.ACTION_ALLIANCE_OPEN_BOSS_REQ(player)
  local one = ownGuild(player, OPEN_BOSS)
  if bossOf(one).summon_stones < stonesForBoss() then refuse(NO_STONES) end
  if challengesUsed(one, player.character) >= challengesAWeek() then refuse(NONE_LEFT) end
  openBoss(one, player.character)
end

-- A fight may go on beyond midnight. Its victory would end the boss that is called meanwhile, too.
local function isFighting(one)
  for _, player in ipairs(playing()) do
    local run = player.entity.alliance_id == one.dbid and player.run
    if run and run.instance.id == BOSS_FIGHT and not run.isOver then return true end
  end
end

-- A leader from town calls the boss when the guild has the stones, but none who would go at midnight, minutes later.
local function willTownCall(one)
  if one.boss.summon_stones < stonesForBoss() or secondOfDay() >= secondAt(2350) then return false end
  if isFighting(one) then return false end
  local leader = known(leaderIn(one).dbid)
  return isOfTown(leader) and bossOf(one).enter_state ~= OPEN and challengesUsed(one, leader) < challengesAWeek()
end

function on.start()
  local secondsReady = {}  -- by guild
  every(1, function()
    for _, one in ipairs(all()) do
      secondsReady[one] = willTownCall(one) and (secondsReady[one] or 0) + 1 or nil
      if secondsReady[one] == 3 then openBoss(one, known(leaderIn(one).dbid)) end
    end
  end)
end

-- He may always go into the defence; the client knows its hours.
function guild.ACTION_ALLIANCE_DEFEND_FIGHT_REQ() return PbAllianceDefendFight { enter_state = 0 } end

function command.join(player, name)
  for _, one in ipairs(all()) do
    if one.name == name then enrol(one, player.character, MEMBER) end
  end
end

-- What founding a guild costs, and some things to use in it.
function command.founder(player)
  give(player, GOLD, 100000)
  give(player, MEDAL, 1)
  give(player, STONE, 7)
  give(player, SWORD, 1)
  player.entity.alliance_contribution = 1000
end
