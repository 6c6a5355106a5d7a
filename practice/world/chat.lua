-- Chat: a line reaches all who hear its channel, the speaker among them. Private words wait for who is away. For other
-- files:
--   on.said(player, channel, text, kind)       is fired for each line
--   writeTo(player, writer, channel, text)     a line that nobody else reads; `writer` is a character
--   politeAnswer(text, name)                   what townspeople answer to this player's words

local chat = actions("chat_action_req", "OnChatResp")

local SYSTEM, PRIVATE, GUILD, TEAM, AGENT = 10, 15, 12, 14, 17
local TEXT = 1
local lines = 0

local function hears(other, speaker, channel, dbid)
  local mine, his = speaker.entity.values, other.entity and other.entity.values
  if not his or not other.character then return false end
  if other == speaker then return true end
  if channel == PRIVATE then return other.character.dbid == dbid and not other.isAway end
  if channel == GUILD then return (mine.alliance_id or 0) ~= 0 and mine.alliance_id == his.alliance_id end
  if channel == TEAM then return (mine.team_id or 0) ~= 0 and mine.team_id == his.team_id end
  if channel == AGENT then return false end
  return true
end

local function lineOf(writer, dbid, channel, text, more)
  lines = lines + 1
  local values, to = writer.values, dbid ~= 0 and known(dbid) or { values = {} }
  return PbChatInfoResp {
    channel_id = channel, seq_id = lines, msg_bytes = text, msg_type = more[1] or TEXT, client_channel_type = more[3],
    client_item_info_bytes = more[4], voice_id_bytes = more[5],
    send_dbid = writer.dbid, send_name_bytes = values.name, send_level = values.level,
    send_vocation = values.vocation, send_vip_level = values.vip_level, send_head_pic = values.head_picture,
    frame_dress_id = values.frame_dress_id, alliance_dbid = values.alliance_id,
    accept_dbid = dbid, accept_name_bytes = to.values.name, accept_level = to.values.level,
    accept_vip_level = to.values.vip_level, accept_head_pic = to.values.head_picture }
end

local MOST_WAITING = 50

local function keepFor(reader, writer, text, more)
  reader.unread = reader.unread or {}
  table.insert(reader.unread, { from = writer.dbid, text = text, more = more })
  if #reader.unread > MOST_WAITING then table.remove(reader.unread, 1) end
end

local function tellUnread(player)
  local unread = player.character.unread or {}
  player.character.unread = nil
  for _, one in ipairs(unread) do
    local writer = known(one.from)
    if writer then chat.tell(player, "CHAT_REQ", lineOf(writer, player.character.dbid, PRIVATE, one.text, one.more)) end
  end
end
on.loaded = tellUnread

function on.lost(player) player.isAway = true end
function on.resume(player)
  player.isAway = false
  if player.character then tellUnread(player) end
end

local function isHere(dbid)
  local reader = person(dbid)
  return reader and not reader.isAway
end

function chat.CHAT_REQ(player, dbid, channel, text, more)
  if channel == SYSTEM then return false end  -- no player speaks there
  more = more or {}
  local line = lineOf(player.character, dbid, channel, text, more)
  if channel == PRIVATE and known(dbid) and not isHere(dbid) then keepFor(known(dbid), player.character, text, more) end
  for _, other in ipairs(everybody()) do
    if hears(other, player, channel, dbid) then chat.tell(other, "CHAT_REQ", line) end
  end
  fire("said", player, channel, text, more[1])
  return false
end

function writeTo(player, writer, channel, text)
  chat.tell(player, "CHAT_REQ", lineOf(writer, player.character.dbid, channel, text, {}))
end

local FIGHT_FORCE, REALM = 101, 102  -- fields of scripts/features/chat.lua

function chat.CHAT_QUERY_AVATAR_INFO(_, dbid)
  local other = known(dbid) or refuse(31701)
  return PbChatAvatarInfo(card("PbChatAvatarInfo", other, {
    bag = wornBy(other), attrs = attributesOf(other), [FIGHT_FORCE] = other.values.fight_force, [REALM] = other.values.realm }))
end

function chat.CHAT_QUERY_AVATAR_STATE() return false end  -- no client hears the answer

function on.chat_voice_req() end  -- which channels he wants to hear live: nobody speaks there

-- The voice server keeps what phones have recorded, as far as there is room: anybody may send here.
local ROOM = 32 << 20
local voices, order, taken = {}, {}, 0

local function keepVoice(id, recording)
  voices[id] = recording
  table.insert(order, id)
  taken = taken + #recording
  while taken > ROOM do
    local oldest = table.remove(order, 1)
    taken = taken - #voices[oldest]
    voices[oldest] = nil
  end
end

pages["/cgi-bin/chat"] = function(query, recording)
  if query.action == "get" then return voices[query.chat_id] and "1,," .. voices[query.chat_id] or "0" end
  local id = "voice" .. newId()
  keepVoice(id, recording)
  return "1," .. id
end

function politeAnswer(text, name) return text:find("?", 1, true) and "I think so!" or "Hello, " .. name .. "!" end

-- Who is spoken to in private answers; whoever is named on another channel does so there.
function habits.CHAT_REQ(person, message)
  local line = PbChatInfoResp(message)
  local isMeant = line.channel_id == PRIVATE or line.msg_bytes:find(person.name, 1, true)
  if line.send_dbid == person.character.dbid or line.send_dbid < 5000 or not isMeant then return end
  local answer = politeAnswer(line.msg_bytes, line.send_name_bytes)
  local dbid = line.channel_id == PRIVATE and line.send_dbid or 0
  person:ask("chat_action_req", "CHAT_REQ", dbid, line.channel_id, answer, { TEXT, 0, 0, "", "" })
end

function command.lines() return lines end

-- A stranger writes to this player alone; gives his id. `more` is what the client sends behind the text.
function command.hears(player, name, text, channel, more)
  local writer = stranger(name, { level = 12, vocation = 2, fight_force = 900, cloth_dress_id = 201, weapon_dress_id = 211,
                                  alliance_name = "Night watch" })
  chat.tell(player, "CHAT_REQ", lineOf(writer, 0, channel or 11, text, more or {}))
  return writer.dbid
end
