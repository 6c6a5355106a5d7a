-- Mails, kept as the fields of their message. To read one and to collect what hangs on it is the same request.
--   writeLetter(player, reason, words, { [itemId] = count })   a row of sys_mail, and what fills its words
--   addToLetter(player, reason, itemId, count)   to one that still waits; false when there is none with a place for it

local mail = actions("mail_action_req", "OnMailResp")

local NOT_READ, NOT_COLLECTED, DONE = 1, 2, 3
local LETTER, LOST = 3, 2 -- rows of sys_mail
local NOT_FOUND, ALREADY_DONE, HAS_ATTACHMENTS, BAG_IS_FULL = 253, 256, 252, 33283

local function placeOf(player, dbid)
  for i, letter in ipairs(player:saved("mails")) do
    if letter.mail_dbid == dbid then return i end
  end
  refuse(NOT_FOUND)
end

-- What the bag has no room for stays in the letter.
local function empty(player, letter)
  local left = {}
  for _, item in ipairs(letter.mail_attachs) do
    local rest = bags.store(player, item.item_id, item.item_cnt)
    if rest > 0 then table.insert(left, { item_id = item.item_id, item_cnt = rest }) end
  end
  letter.mail_attachs = left
  if #left > 0 then tellSeldom(player, BAG_IS_FULL, 1) end  -- he may collect many at once
end

-- The first look opens it, the second one empties it; `atOnce` does both.
local function read(player, dbid, atOnce)
  local letter = player:saved("mails")[placeOf(player, dbid)]
  if letter.mail_state == DONE then refuse(ALREADY_DONE) end
  if atOnce or letter.mail_state ~= NOT_READ then empty(player, letter) end
  letter.mail_state = #letter.mail_attachs > 0 and NOT_COLLECTED or DONE
  return letter
end

local function remove(player, dbid)
  local place = placeOf(player, dbid)
  if #player:saved("mails")[place].mail_attachs > 0 then refuse(HAS_ATTACHMENTS) end
  table.remove(player:saved("mails"), place)
  return { mail_dbid = dbid }
end

function mail.ACTION_APPLY_MAILS_REQ(player) return PbMailList { mails = player:saved("mails") } end
function mail.ACTION_READ_MAIL_REQ(player, dbid) return PbMail(read(player, dbid)) end
function mail.ACTION_REMOVE_MAIL_REQ(player, dbid) return PbMail(remove(player, dbid)) end
function mail.ACTION_SEASON_NOTICE_REQ() return "" end

-- Each mail is answered by itself.
function mail.ACTION_READ_MORE_MAIL_REQ(player, mails)
  for dbid in pairs(mails) do
    mail.tell(player, "ACTION_READ_MORE_MAIL_REQ", PbMail(read(player, dbid, true)))
  end
  return false
end

function mail.ACTION_REMOVE_MORE_MAIL_REQ(player, mails)
  for dbid in pairs(mails) do mail.tell(player, "ACTION_REMOVE_MORE_MAIL_REQ", PbMail(remove(player, dbid))) end
  return false
end

function writeLetter(player, reason, words, items)
  local letter = { mail_dbid = newId(), mail_index = #player:saved("mails") + 1, mail_state = NOT_READ,
                   mail_time = now() // 1, send_reason = reason, mail_formats = words, mail_attachs = {} }
  for itemId, count in pairs(items or {}) do
    table.insert(letter.mail_attachs, { item_id = itemId, item_cnt = count })
  end
  table.insert(player:saved("mails"), letter)
  mail.tell(player, "ACTION_ADDED_MAIL_REQ", PbMail(letter))
  return letter.mail_dbid
end

local mostAttachments = 6
function addToLetter(player, reason, itemId, count)
  for _, letter in ipairs(player:saved("mails")) do
    local attached = letter.mail_attachs
    if letter.send_reason == reason and #attached > 0 then
      local place = 1
      while attached[place] and attached[place].item_id ~= itemId do place = place + 1 end
      if place <= mostAttachments then
        attached[place] = { item_id = itemId, item_cnt = count + (attached[place] and attached[place].item_cnt or 0) }
        mail.tell(player, "ACTION_ADDED_MAIL_REQ", PbMail(letter))
        return true
      end
    end
  end
  return false
end

-- The first victory brings a present after the player.
function on.won(player)
  local isFirst = not player.character.hasLostSomething
  player.character.hasLostSomething = true
  if isFirst then writeLetter(player, LOST, "the den", { [8201] = 3 }) end
end

function command.letter(player, text, items) return writeLetter(player, LETTER, text, items) end
