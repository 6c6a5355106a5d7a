-- Letters, kept as the fields of their message.

local mail = actions("mail_action_req", "OnMailResp")
local noSuchLetter = 1

local function placeOf(player, dbid)
  for i, letter in ipairs(player:saved("mails")) do
    if letter.mail_dbid == dbid then return i end
  end
  refuse(noSuchLetter)
end

function mail.ACTION_APPLY_MAILS_REQ(player) return PbMailList { mails = player:saved("mails") } end

function mail.ACTION_REMOVE_MAIL_REQ(player, dbid)
  table.remove(player:saved("mails"), placeOf(player, dbid))
  return PbMailDbid { mail_dbid = dbid }
end

function command.letter(player, title)
  local letter = { mail_dbid = newId(), mail_title = title, mail_time = now() // 1 }
  table.insert(player:saved("mails"), letter)
  mail.tell(player, "ACTION_ADDED_MAIL_REQ", PbMail(letter))
  return letter.mail_dbid
end
