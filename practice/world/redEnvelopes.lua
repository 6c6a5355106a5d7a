-- The red envelopes of a guild. Each has its shares drawn beforehand; the state that a member sees is his own.

local envelopes = actions("red_envelope_action_req", "OnRedEnvelopeResp")

local WAITS, OPEN, OVER, TAKEN, ENDED = 1, 2, 3, 4, 5
local GONE, TOO_LATE, ALREADY, LIMIT, NO_GUILD, BAD_SUM = 35909, 35915, 35917, 35919, 35908, 35920
local DIAMOND, LIFETIME, GIFT, OWN = 2, 3600, 1, 2  -- the last two are rows of red_envelope
local SHOWN_FOR, MOST_RECORDS = 86400, 50  -- an ended one is still seen for a day
local REST = 9  -- a row of sys_mail

local function ofGuild(player)
  local id = player.entity.alliance_id or 0
  if id == 0 then refuse(NO_GUILD) end
  memory.envelopes = memory.envelopes or {}
  memory.envelopes[id] = memory.envelopes[id] or { all = {}, records = {} }
  return memory.envelopes[id]
end

local function find(player, dbid)
  for _, envelope in ipairs(ofGuild(player).all) do
    if envelope.dbid == dbid then return envelope end
  end
  refuse(GONE)
end

local function findAlive(player, dbid)
  local envelope = find(player, dbid)
  return now() <= envelope.ends and envelope or refuse(GONE)
end

-- What nobody has taken of a player's own diamonds comes back to him by letter, as soon as he is in the game.
local function payBack(envelope)
  local sender, rest = person(envelope.sender), 0
  if not sender or not sender.session then return end
  for _, money in ipairs(envelope.shares) do rest = rest + money end
  envelope.shares = {}
  writeLetter(sender, REST, "", { [envelope.coin] = rest })
end

local function closeEnded()
  for _, guild in pairs(memory.envelopes or {}) do
    for i = #guild.all, 1, -1 do
      local envelope = guild.all[i]
      envelope.ends = math.min(envelope.ends, now() + LIFETIME)  -- the clock may have been ahead
      local owesRest = envelope.isOwn and #envelope.shares > 0
      if owesRest and now() > envelope.ends then
        payBack(envelope)
      elseif now() > envelope.ends + SHOWN_FOR then
        table.remove(guild.all, i)
      end
    end
  end
end
function on.start() every(60, closeEnded) end

function on.dissolved(guild)
  local left = (memory.envelopes or {})[guild.dbid]
  for _, envelope in ipairs(left and left.all or {}) do envelope.ends = 0 end
  closeEnded()
end

local function shareOf(envelope, player)
  for _, share in ipairs(envelope.taken) do
    if share.role_dbid == player.character.dbid then return share end
  end
end

local function seenBy(player, envelope)
  local left = 0
  for _, money in ipairs(envelope.shares) do left = left + money end
  local state = now() > envelope.ends and ENDED or shareOf(envelope,
                                                           player) and TAKEN or #envelope.shares == 0 and OVER or
                envelope.isSent and OPEN or WAITS
  local sender = known(envelope.sender)
  return PbRedEnvelope { envelope_dbid = envelope.dbid, sender_dbid = envelope.sender, sender_name = sender.values.name,
                         vocation = sender.values.vocation, envelope_state = state,
                         expired_time = math.floor(envelope.ends),
                         coin_id = envelope.coin, post_script = envelope.text, remain_count = #envelope.shares,
                         total_count = envelope.count, total_money = envelope.money, remain_money = left }
end

-- So many random shares of at least 1.
local function divide(money, count)
  local shares = {}
  for i = count, 1, -1 do
    shares[i] = i == 1 and money or math.random(1, math.max(1, (money - i + 1) * 2 // i))
    money = money - shares[i]
  end
  return shares
end

local function note(player, row)
  local records = ofGuild(player).records
  table.insert(records, 1, { role_dbid = player.character.dbid, config_id = row,
                             happen_time = math.floor(now()), role_name = player.entity.name })
  while #records > MOST_RECORDS do table.remove(records) end
end

local function announce(player, envelope)
  for _, member in ipairs(everybody()) do
    if member.entity.alliance_id == player.entity.alliance_id then
      envelopes.tell(member, "ACTION_RED_ENVELOPE_TELL_REQ", seenBy(member, envelope))
    end
  end
end

function envelopes.ACTION_RED_ENVELOPE_LIST_REQ(player)
  local seen = {}
  for i, envelope in ipairs(ofGuild(player).all) do seen[i] = seenBy(player, envelope) end
  return PbRedEnvelopeDatas { datas = seen }
end

function envelopes.ACTION_RED_ENVELOPE_MESG_REQ(player)
  return PbRedEnvelopeRecordList { datas = ofGuild(player).records }
end
function envelopes.ACTION_RED_ENVELOPE_FRSH_REQ(player, dbid) return seenBy(player, find(player, dbid)) end
function envelopes.ACTION_RED_ENVELOPE_RAND_REQ(player, dbid)
  return PbRedEnvelopeList { envelope_dbid = dbid, datas = find(player, dbid).taken }
end

local function add(player, money, count, coin, text)
  local envelope = { dbid = newId(), sender = player.character.dbid, coin = coin, money = money, count = count,
                     text = text,
                     shares = divide(money, count), taken = {}, ends = now() + LIFETIME }
  table.insert(ofGuild(player).all, envelope)
  return envelope
end

-- The parameter names the least and the most.
local function isWithin(value, parameter)
  local least, most = tables.global_params[parameter].value:match("(%d+),(%d+)")
  return value >= tonumber(least) and value <= tonumber(most)
end

function envelopes.ACTION_RED_ENVELOPE_EDIT_REQ(player, dbid, text, count)
  local envelope = findAlive(player, dbid)
  if envelope.isSent or not isWithin(count, 1313) or count > envelope.money then refuse(BAD_SUM) end
  envelope.text, envelope.count, envelope.shares, envelope.isSent = text, count, divide(envelope.money, count), true
  note(player, GIFT)
  announce(player, envelope)
end

function on.newDay(player) player.entity.send_daily_count = 0 end

function envelopes.ACTION_RED_ENVELOPE_MANL_REQ(player, money, count, text)
  local most = tonumber(tables.global_params[1315].value)
  if not isWithin(money, 1316) or not isWithin(count, 1325) or count > money then refuse(BAD_SUM) end
  if (player.entity.send_daily_count or 0) >= most then refuse(LIMIT) end
  spend(player, DIAMOND, money)
  player.entity.send_daily_count = (player.entity.send_daily_count or 0) + 1
  local envelope = add(player, money, count, DIAMOND, text)
  envelope.isSent, envelope.isOwn = true, true
  note(player, OWN)
  announce(player, envelope)
end

function envelopes.ACTION_RED_ENVELOPE_GAIN_REQ(player, dbid)
  local envelope = findAlive(player, dbid)
  if shareOf(envelope, player) then refuse(ALREADY) end
  local money = table.remove(envelope.shares) or refuse(TOO_LATE)
  table.insert(envelope.taken, { role_dbid = player.character.dbid, role_name = player.entity.name,
                                 vocation = player.entity.vocation,
                                 open_money = money, coin_id = envelope.coin })
  local best = 0
  for _, share in ipairs(envelope.taken) do best = math.max(best, share.open_money) end
  for _, share in ipairs(envelope.taken) do share.best_open = share.open_money == best and 1 or 0 end
  if player.character.bags then give(player, envelope.coin, money) end
end

-- Nobody in town leaves one closed.
function habits.ACTION_RED_ENVELOPE_TELL_REQ(person, message)
  local envelope = PbRedEnvelope(message)
  if envelope.envelope_state == OPEN then person:ask("red_envelope_action_req", "ACTION_RED_ENVELOPE_GAIN_REQ",
                                                     envelope.envelope_dbid) end
end

-- A gift that the player may hand out.
function command.envelope(player, money, count) return add(player, money, count, DIAMOND, "").dbid end
