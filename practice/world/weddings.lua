-- Weddings: an hour of the day for one couple, its guests, and the feast. Inside there is experience for everybody, and
-- red packets lie about.

local marriage = actions("marriage_action_req", "OnMarriageResp")
local mission = actions("mission_action_req", "OnMissionResp")

local TAKEN, FULL, NOT_INVITED, BOOKED, NO_WEDDING = 42906, 42907, 42909, 42913, 37721
local OWN, PARTY, FEAST = 1, 1, 20  -- the query of one's own wedding, a row, a type of instances
local INVITE, DIAMOND, RED_PACKET = 0, 2, 4204
local BOOKING = 6  -- a row of sys_mail

-- ---- The hours of today

local function isToday(couple) return couple.wedding and couple.wedding.day == serverDay() end

local function weddingsToday()
  local all = {}
  for _, couple in ipairs(memory.couples or {}) do
    if isToday(couple) then table.insert(all, couple) end
  end
  table.sort(all, function(a, b) return a.wedding.hour < b.wedding.hour end)
  return all
end

-- The one that goes on, or the next one.
local function nextWedding()
  for _, couple in ipairs(weddingsToday()) do
    if couple.wedding.hour >= serverHour() then return couple end
  end
end

local function infoOf(couple, isOwn)
  local info = { weddings_during_time = {}, has_wedding = couple ~= nil and isToday(couple) }
  for i, one in ipairs(weddingsToday()) do info.weddings_during_time[i] = one.wedding.hour end
  if not couple then return PbWeddingInfo(info) end
  local proposer, suitor = known(couple.partners[1]), known(couple.partners[2])
  info.party_remain_count = isOwn and couple.weddingsLeft or 0
  info.is_booked_wedding = info.has_wedding
  info.wedding_time = couple.wedding and couple.wedding.day % 100 * 100 + couple.wedding.hour
  info.proposer_dbid, info.propose_vocation, info.proposer_name_bytes = proposer.dbid, proposer.values.vocation, proposer.values.name
  info.suitor_dbid, info.suitor_vocation, info.suitor_name_bytes = suitor.dbid, suitor.values.vocation, suitor.values.name
  return PbWeddingInfo(info)
end

function marriage.ACTION_MARRIAGE_QUERY_WEDDING(player, kind)
  return kind, infoOf(kind == OWN and coupleOf(player.character.dbid) or kind ~= OWN and nextWedding() or nil, kind == OWN)
end

function marriage.ACTION_MARRIAGE_WEDDING_NOTIFY()
  local couple = nextWedding()
  return couple and couple.wedding.hour or false
end

-- Their clients show the way to it from some minutes before its hour on.
local function announce()
  local couple = nextWedding()
  if not couple then return end
  for _, one in ipairs(playing()) do marriage.tell(one, "ACTION_MARRIAGE_WEDDING_NOTIFY", couple.wedding.hour) end
end

function on.start()
  every(30, function()
    local couple = nextWedding()
    if not couple or couple.wedding.isAnnounced then return end
    if secondOfDay() < couple.wedding.hour * 3600 - tables.party[PARTY].ahead_time then return end
    couple.wedding.isAnnounced = true
    announce()
  end)
end

-- What one of the two has done stands on the other's page as well.
local function tellPartner(player, action, ...)
  local _, partner = coupleOf(player.character.dbid)
  if person(partner) then marriage.tell(person(partner), action, ...) end
end

-- Who hasn't booked the wedding himself gets a letter, when he is in the game again.
local function writeOfWedding(player)
  local couple = coupleOf(player.character.dbid)
  if not couple or not isToday(couple) or couple.wedding.mustHear ~= player.character.dbid then return end
  couple.wedding.mustHear = nil
  writeLetter(player, BOOKING, tostring(couple.wedding.hour))
end
function on.play(player) writeOfWedding(player) end

function marriage.ACTION_MARRIAGE_BOOK_WEDDING(player, hour)
  local couple, partner = ownCouple(player)
  if isToday(couple) and couple.wedding.hour >= serverHour() then refuse(BOOKED) end
  if couple.weddingsLeft < 1 or hour <= serverHour() then refuse(TAKEN) end
  for _, other in ipairs(weddingsToday()) do
    if other.wedding.hour == hour then refuse(TAKEN) end
  end
  couple.weddingsLeft = couple.weddingsLeft - 1
  couple.wedding = { day = serverDay(), hour = hour, guests = {}, applicants = {}, morePlaces = 0, mustHear = partner }
  if person(partner) then writeOfWedding(person(partner)) end
  announce()
  tellPartner(player, "ACTION_MARRIAGE_QUERY_FERE_INFO", 0, spouse(player.character.dbid, couple))
  tellPartner(player, "ACTION_MARRIAGE_QUERY_WEDDING", OWN, infoOf(couple, true))
  local curious = person("Dorian")
  if partner ~= curious.character.dbid then
    after(1, function() curious:ask("marriage_action_req", "ACTION_MARRIAGE_WEDDING_APPLY") end)
  end
  return hour
end

-- ---- Guests

local function ownWedding(player)
  local couple = ownCouple(player)
  return isToday(couple) and couple.wedding or refuse(NO_WEDDING)
end

local function remove(list, dbid)
  for i, one in ipairs(list) do
    if one == dbid then return table.remove(list, i) end
  end
end

local function listOf(dbids, morePlaces)
  local guests = {}
  for i, dbid in ipairs(dbids) do guests[i] = { dbid = dbid, name_bytes = known(dbid).values.name } end
  return PbGuestList { guests = guests, ext_invite_count = morePlaces }
end

local function tellGuests(player, wedding)
  tellPartner(player, "ACTION_MARRIAGE_QUERY_WEDDING_GUEST", 0, listOf(wedding.guests, wedding.morePlaces))
  tellPartner(player, "ACTION_MARRIAGE_QUERY_APPLY", 0, listOf(wedding.applicants))
end

function marriage.ACTION_MARRIAGE_QUERY_WEDDING_GUEST(player)
  local wedding = ownWedding(player)
  return 0, listOf(wedding.guests, wedding.morePlaces)
end

function marriage.ACTION_MARRIAGE_QUERY_APPLY(player) return 0, listOf(ownWedding(player).applicants) end

function marriage.ACTION_MARRIAGE_WEDDING_INVITE(player, dbid, answer)
  local wedding = ownWedding(player)
  if answer == INVITE and not has(wedding.guests, dbid) then
    if #wedding.guests >= tables.party[PARTY].free_place + wedding.morePlaces then refuse(FULL) end
    table.insert(wedding.guests, dbid)
  end
  remove(wedding.applicants, dbid)
  tellGuests(player, wedding)
  return dbid
end

function marriage.ACTION_MARRIAGE_WEDDING_ADD_EXT_INVITE(player)
  local wedding = ownWedding(player)
  if wedding.morePlaces >= tables.party[PARTY].buy_place then refuse(FULL) end
  spend(player, DIAMOND, tables.party[PARTY].buy_place_price)
  wedding.morePlaces = wedding.morePlaces + 1
  tellGuests(player, wedding)
  return 0
end

function marriage.ACTION_MARRIAGE_WEDDING_APPLY(player)
  local couple = nextWedding() or refuse(NO_WEDDING)
  local applicants = couple.wedding.applicants
  if has(applicants, player.character.dbid) then return 0 end
  table.insert(applicants, player.character.dbid)
  for _, dbid in ipairs(couple.partners) do
    if person(dbid) then marriage.tell(person(dbid), "ACTION_MARRIAGE_QUERY_APPLY", 0, listOf(applicants)) end
  end
  return 0
end

-- ---- The feast

local function feastNow()
  local couple = nextWedding()
  return couple and couple.wedding.hour == serverHour() and couple
end

local GUEST_OF_HONOUR = 3  -- a title that lasts a day

function on.entered(player, instance)
  if instance.type ~= FEAST then return end
  player:saved("weddings").danced = true
  earnTitle(player, GUEST_OF_HONOUR)
  fire("loveChanged", player)
end

local function isHolder(couple, dbid) return has(couple.partners, dbid) end

entryChecks = entryChecks or {}
table.insert(entryChecks, function(player, instance)
  if instance.type ~= FEAST then return end
  local couple, dbid = feastNow() or refuse(NO_WEDDING), player.character.dbid
  if not isHolder(couple, dbid) and not has(couple.wedding.guests, dbid) then refuse(NOT_INVITED) end
end)

function marriage.ACTION_MARRIAGE_CHECK_IS_WEDDING_MASTER(player)
  local couple = feastNow()
  return couple and isHolder(couple, player.character.dbid) and 1 or 0
end

-- Those who live in town come when the first player does, and go home with the last one.
local function bring(couple, map, x, y)
  for _, list in ipairs { couple.partners, couple.wedding.guests } do
    for _, dbid in ipairs(list) do
      local guest = person(dbid)
      if guest and not guest.session and guest.map ~= map then
        guest:place(map, x + math.random(-3, 3), y + math.random(1, 3))
      end
    end
  end
end

local function endFeast(map)
  for _, guest in ipairs(townspeople()) do
    if guest.map == map then guest:goHome() end
  end
  for _, packet in ipairs(entities(map, "DropItem")) do packet:remove() end
end

-- Each guest may catch three of one wedding, however often he comes.
local MOST_PACKETS = 3

local function packetsOf(player)
  local wedding = player.feast.wedding
  wedding.packets = wedding.packets or {}
  return wedding.packets[player.character.dbid] or 0
end

-- As many lie there as the guests may still catch.
local function layPackets(map, x, y)
  local lacking = -#entities(map, "DropItem")
  for _, guest in ipairs(playing(map)) do
    if guest.feast then lacking = lacking + MOST_PACKETS - packetsOf(guest) end
  end
  for i = 1, lacking do spawn("DropItem", map, x + 2 * i - 4, y + 2, { type_id = RED_PACKET }) end
end

local function tellGains(player)
  mission.tell(player, "ACTION_MISSION_WED_EXP_ACCOUNT", PbAccountExp { count = player.feast.experience })
  mission.tell(player, "ACTION_MISSION_LIMIT_ITME_NUM",
               PbLimitItemsPickInfo { items = { { item_id = RED_PACKET, item_count = packetsOf(player) } } })
end

function on.entered(player, instance)
  if instance.type ~= FEAST then return end
  local map, hero, couple = instance.map_ids[1], player.entity, feastNow()
  bring(couple, map, hero.x, hero.y)
  if #playing(map) == 1 then whenLeft(map, function() endFeast(map) end) end

  local feast = { experience = 0, wedding = couple.wedding }
  player.feast = feast
  layPackets(map, hero.x, hero.y)
  tellGains(player)  -- his client still shows those of the last one
  player.entity:every(2, function(timer)
    if player.feast ~= feast or feastNow() ~= couple then return timer:stop() end
    local gain = math.ceil(tables.avatar_level[player.entity.level].next_level_exp / 500)
    gainExperience(player, gain)
    feast.experience = feast.experience + gain
    mission.tell(player, "ACTION_MISSION_WED_NOW_PEOPLE_NUM", PbAccountNum { num = #entities(map, "Avatar") })
    tellGains(player)
  end)
end

function on.arrive(player) player.feast = nil end

table.insert(pickChecks, function(player, item)
  return item ~= RED_PACKET or not player.feast or packetsOf(player) < MOST_PACKETS
end)

function on.picked(player, item)
  if item ~= RED_PACKET or not player.feast then return end
  local caught = packetsOf(player) + 1
  player.feast.wedding.packets[player.character.dbid] = caught
  tellGains(player)
end

function on.clockSet() announce() end
