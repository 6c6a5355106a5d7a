-- Friends, applications and the black list: each a list of dbids that lasts with the character. For other files:
--   isFriend(player, dbid)
--   intimacyOf(player, dbid)    how much a friend means to this player

local friends = actions("friend_action_req", "OnFriendResp")

local NOBODY, NO_PRESENT = 31701, 31702
local MOST_RECOMMENDED = 6
local FRIENDS = 1  -- the list that profiles are for

local function placeOf(list, dbid)
  for i, other in ipairs(list) do
    if other == dbid then return i end
  end
end

local function add(list, dbid)
  if not placeOf(list, dbid) then table.insert(list, dbid) end
end

local function drop(list, dbid)
  local place = placeOf(list, dbid)
  if place then table.remove(list, place) end
end

local function listOf(character, name)
  character[name] = character[name] or {}
  return character[name]
end

function isFriend(player, dbid) return placeOf(player:saved("friends"), dbid) ~= nil end

-- Tells the other one, if he is in the game, what this player has done.
local function tellOther(dbid, action, player)
  local other = person(dbid)
  if other then friends.tell(other, action, PbAvatarData(card("PbAvatarData", player.character))) end
end

-- Whom the other one has blocked isn't told so.
function friends.FRIEND_ADD_REQUEST(player, dbid)
  local other = known(dbid) or refuse(NOBODY)
  if not placeOf(listOf(other, "blackList"), player.character.dbid) then
    add(listOf(other, "applications"), player.character.dbid)
    tellOther(dbid, "FRIEND_OTHER_ADD_REQUEST", player)
  end
  return PbAvatarTag { dbid = dbid }
end

function friends.FRIEND_ADD_ACCEPT(player, dbid)
  local other = known(dbid) or refuse(NOBODY)
  drop(player:saved("applications"), dbid)
  add(player:saved("friends"), dbid)
  add(listOf(other, "friends"), player.character.dbid)
  tellOther(dbid, "FRIEND_OTHER_ACCEPT", player)
  return PbAvatarTag { dbid = dbid }
end

function friends.FRIEND_ADD_REFUSE(player, dbid)
  drop(player:saved("applications"), dbid)
  tellOther(dbid, "FRIEND_OTHER_REFUSE", player)
  return PbAvatarTag { dbid = dbid }
end

local function endFriendship(player, dbid)
  local friendsOfOther = listOf(known(dbid) or refuse(NOBODY), "friends")
  drop(player:saved("friends"), dbid)
  if not placeOf(friendsOfOther, player.character.dbid) then return end
  drop(friendsOfOther, player.character.dbid)
  tellOther(dbid, "FRIEND_OTHER_DEL", player)
end

function friends.FRIEND_DEL(player, dbid)
  endFriendship(player, dbid)
  return PbAvatarTag { dbid = dbid }
end

function friends.FRIEND_ADD_BLACK_LIST(player, dbid)
  endFriendship(player, dbid)
  drop(player:saved("applications"), dbid)
  add(player:saved("blackList"), dbid)
  return PbAvatarTag { dbid = dbid }
end

function friends.FRIEND_DEL_BLACK_LIST(player, dbid)
  drop(player:saved("blackList"), dbid)
  return PbAvatarTag { dbid = dbid }
end

local function bringCloser(character, other, worth)
  local closeness = listOf(character, "closeness")
  closeness[other.dbid] = (closeness[other.dbid] or 0) + worth
end

-- A present brings friends closer, both the same. The other one hears of it if he is in the game.
function friends.FRIEND_SEND_GIF(player, dbid, counts)
  local receiver, items, worth = known(dbid) or refuse(NOBODY), {}, 0
  for itemId, count in pairs(counts) do
    local present = tables.intimate_item[itemId]
    if not present or count < 1 or owned(player, itemId) < count then refuse(NO_PRESENT) end
    table.insert(items, { item_id = itemId, item_count = count })
    worth = worth + present.value * count
  end
  if #items == 0 then refuse(NO_PRESENT) end
  for _, item in ipairs(items) do spend(player, item.item_id, item.item_count) end

  local areFriends = isFriend(player, dbid)
  if areFriends then
    bringCloser(player.character, receiver, worth)
    bringCloser(receiver, player.character, worth)
  end
  local function present(other, isReceived)
    return PbFriendSendGif { gif_type = isReceived and 1 or 0, friend_type = areFriends and 1 or 0, dbid = other.dbid,
                             name_bytes = other.values.name, items = items }
  end
  if person(dbid) then friends.tell(person(dbid), "FRIEND_SEND_GIF", present(player.character, true)) end
  return present(receiver, false)
end

function friends.FRIEND_QUERY_LIST(player) return PbFriendQueryList { dbids = player:saved("friends") } end
function friends.FRIEND_QUERY_APPLICATION_LIST(player)
  return PbFriendQueryApplicationList { dbids = player:saved("applications") }
end
function friends.FRIEND_QUERY_BLACK_LIST(player) return PbFriendQueryBlackList { dbids = player:saved("blackList") } end

function intimacyOf(player, dbid) return player:saved("closeness")[dbid] or 0 end

local function cardsOf(characters)
  local cards = {}
  for i, character in ipairs(characters) do cards[i] = card("PbAvatarData", character) end
  return cards
end

function friends.FRIEND_QUERY_INFO_LIST(player, kind, dbids)
  local found = {}
  for _, dbid in ipairs(dbids) do
    if known(dbid) then
      table.insert(found, card("PbAvatarData", known(dbid), { intimate = intimacyOf(player, dbid) }))
    end
  end
  return PbFriendQueryInfoList { tag = kind, players = found }
end

-- They see at once who comes and who goes.
local function tellFriends(player)
  if not player.character then return end
  for _, dbid in ipairs(player:saved("friends")) do
    local friend = person(dbid)
    if friend and isFriend(friend, player.character.dbid) then
      local own = card("PbAvatarData", player.character, { intimate = intimacyOf(friend, player.character.dbid) })
      friends.tell(friend, "FRIEND_QUERY_INFO_LIST", PbFriendQueryInfoList { tag = FRIENDS, players = { own } })
    end
  end
end
on.play, on.gone, on.resume, on.leave = tellFriends, tellFriends, tellFriends, tellFriends

function friends.FRIEND_FIND(_, _, name)
  local found = person(name)
  if not found or not found.character then refuse(NOBODY) end
  return PbFriendQueryInfoList { players = cardsOf { found.character } }
end

-- Those in the game whom he doesn't know yet.
function friends.FRIEND_QUERY_COMMEND_LIST(player)
  local strangers = {}
  for _, other in ipairs(everybody()) do
    local isStranger = other ~= player and not isFriend(player, other.character.dbid)
    if isStranger and #strangers < MOST_RECOMMENDED then table.insert(strangers, other.character) end
  end
  return PbFriendQueryCommendList { players = cardsOf(strangers) }
end

-- The townspeople like company.
function habits.FRIEND_OTHER_ADD_REQUEST(person, message)
  person:ask("friend_action_req", "FRIEND_ADD_ACCEPT", PbAvatarData(message).dbid)
end

-- For journeys: a friend of old.
function command.befriend(player, name, intimacy)
  local friend = person(name).character
  add(player:saved("friends"), friend.dbid)
  add(listOf(friend, "friends"), player.character.dbid)
  player:saved("closeness")[friend.dbid] = intimacy
  friends.tell(player, "FRIEND_QUERY_LIST", PbFriendQueryList { dbids = player:saved("friends") })
end
