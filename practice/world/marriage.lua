-- Couples, from the proposal to the divorce. A couple is kept in memory.couples: its partners by their dbid, what it has
-- had of weddings, gift boxes and babies. For weddings.lua and babies.lua:
--   local couple, partner = coupleOf(dbid)      the partner's dbid; nothing when he isn't married
--   ownCouple(player)                           the same, or a refusal
--   spouse(dbid, couple)                        what the client is told about his partner
--   tellAboutPartner(player)                    after a change that both see
--   grantTitlesOfCouples(player)                after one that may bring him a title
--   on.loveChanged(player)                      he has married, parted, or come to a wedding

local marriage = actions("marriage_action_req", "OnMarriageResp")
local titles = actions("title_action_req", "OnTitleResp")

local NOBODY, MARRIED, TAKEN, TOO_DISTANT, NO_PROPOSAL, NOT_MARRIED, DRAWN, HAS_BOX =
  31701, 42901, 42902, 42903, 42904, 42905, 42908, 42911
local PARTNER, SHOWS_PARTNER = 11041, 11043  -- attributes
local TO_THE_PLAYER, YES, NO = 1, 1, 0
local DIAMOND, BOX = 2, 1
local NEEDED_INTIMACY, TIME_TO_THINK = 1195, 1196  -- global parameters; the time is in minutes
local DIVORCE = 10  -- a row of sys_mail

memory.proposals = memory.proposals or {}
local proposals = memory.proposals  -- by the dbid of whoever has to answer

-- ---- Who belongs to whom

local function couples()
  memory.couples = memory.couples or {}
  return memory.couples
end

function coupleOf(dbid)
  for _, couple in ipairs(couples()) do
    local first, second = table.unpack(couple.partners)
    if first == dbid then return couple, second end
    if second == dbid then return couple, first end
  end
end

function ownCouple(player)
  local couple, partner = coupleOf(player.character.dbid)
  return couple or refuse(NOT_MARRIED), partner
end

function tellAboutPartner(player)
  local _, partner = coupleOf(player.character.dbid)
  engraveHeartLock(player)
  player.entity:set { fere_name = partner and known(partner).values.name or "",
                      fere_heart_lock_level = partner and heartLockLevel(known(partner)) or 0 }
  player:call("OnSyncAttrs", player.entity.id, PbAttrsObject { attrs = {
    { attr_id = SHOWS_PARTNER, value_int32 = player.character.hidesPartner and 0 or 1 },
    { attr_id = PARTNER, value_uint64 = partner or 0 },
  } })
end

function on.play(player) player.entity:after(0.2, function() tellAboutPartner(player) end) end

function spouse(dbid, couple)
  local values = known(dbid).values
  return PbMarriageInfo { fere_dbid = dbid, fere_vocation = values.vocation, fere_name_bytes = values.name,
                          party_remain_count = couple.weddingsLeft }
end

function marriage.ACTION_MARRIAGE_QUERY_FERE_INFO(player)
  local couple, partner = ownCouple(player)
  return 0, spouse(partner, couple)
end

function marriage.ACTION_MARRIAGE_QUERY_BASE_INFO(player)
  local couple, partner = coupleOf(player.character.dbid)
  if not couple then return false end
  local boxes = couple.boxes
  return 0, PbBaseInfo { fere_dbid = partner, marriage_time = couple.since, intimate = intimacyOf(player, partner),
                         heart_lock_level = heartLockLevel(player.character),
                         fere_heart_lock_level = heartLockLevel(known(partner)),
                         gain_time = (boxes[player.character.dbid] or {}).since, fere_gain_time = (boxes[partner] or {}).since }
end

function marriage.ACTION_MARRIAGE_QUERY_MODEL_INFO(_, dbid)
  return 0, PbModelInfo(card("PbModelInfo", known(dbid) or refuse(NOBODY)))
end

function marriage.ACTION_MARRIAGE_SET_SHOW_FERE_NAME(player, isShown)
  player.character.hidesPartner = isShown == 0
  tellAboutPartner(player)
  return false
end

-- ---- The proposal

local function found(proposer, other, grade)
  local row = tables.propose_data[grade]
  local couple = { partners = { proposer.character.dbid, other.character.dbid }, since = math.floor(now()),
                   weddingsLeft = row.wedding, boxes = {}, babies = babiesOfBoth(proposer.character, other.character) }
  table.insert(couples(), couple)
  for _, one in ipairs { proposer, other } do
    giveReward(one, row.rewards)
    command.title(one, row.title)
    tellAboutPartner(one)
    fire("loveChanged", one)
    grantTitlesOfCouples(one)
  end
  return couple
end

local function payBack(proposer, proposal)
  local price = tables.propose_data[proposal.grade].price
  refund(proposer, price[1][1], price[2][1])
end

local function withdraw(proposer, dbid)
  local proposal = proposals[dbid]
  proposals[dbid] = nil
  payBack(proposer, proposal)
end

local function decline(player, proposer)
  withdraw(proposer, player.character.dbid)
  marriage.tell(proposer, "ACTION_MARRIAGE_PROPOSE_RESPONSE", NO, "", { player.entity.name })
end

-- Who says nothing until the count-down on his screen is over has declined.
local function endLater(player, proposer, proposal)
  local dbid, minutes = player.character.dbid, tonumber(tables.global_params[TIME_TO_THINK].value)
  after(60 * minutes + 5, function()
    if proposals[dbid] == proposal then decline(player, proposer) end
  end)
end

-- Both those that he has made and the one that waits for his answer.
local function endProposals(player)
  for dbid, proposal in pairs(proposals) do
    if proposal.from == player.character.dbid then withdraw(player, dbid) end
  end
  local proposal = proposals[player.character.dbid]
  local proposer = proposal and person(proposal.from)
  if proposer then decline(player, proposer) end
end

function marriage.ACTION_MARRIAGE_PROPOSE(player, dbid, grade)
  local own, other, row = player.character.dbid, person(dbid) or refuse(NOBODY), tables.propose_data[grade] or refuse(NOBODY)
  if coupleOf(own) then refuse(MARRIED) end
  if coupleOf(dbid) or proposals[dbid] then refuse(TAKEN) end
  if intimacyOf(player, dbid) < tonumber(tables.global_params[NEEDED_INTIMACY].value) then refuse(TOO_DISTANT) end
  spend(player, row.price[1][1], row.price[2][1])
  proposals[dbid] = { from = own, grade = grade }
  endLater(other, player, proposals[dbid])
  marriage.tell(other, "ACTION_MARRIAGE_PROPOSE", TO_THE_PLAYER,
                PbProposerInfo { proposer_dbid = own, propose_class = grade, proposer_name_bytes = player.entity.name })
  return 0
end

function marriage.ACTION_MARRIAGE_PROPOSE_RESPONSE(player, dbid, answer)
  local own = player.character.dbid
  local proposal, proposer = proposals[own], person(dbid)
  if not proposal then marriage.tell(player, "ACTION_MARRIAGE_PROPOSE", NO) end  -- his client forgets the one that he knows
  if not proposal or proposal.from ~= dbid or not proposer then refuse(NO_PROPOSAL) end
  if answer == NO or coupleOf(own) or coupleOf(dbid) then
    decline(player, proposer)
    return false
  end
  proposals[own] = nil
  endProposals(player)  -- he may have asked the proposer, too, who then hears of no refusal
  endProposals(proposer)
  local couple = found(proposer, player, proposal.grade)
  marriage.tell(proposer, "ACTION_MARRIAGE_PROPOSE_RESPONSE", YES, spouse(own, couple))
  return YES, spouse(dbid, couple)
end

-- A proposal ends when one of the two leaves.
function on.leave(player)
  if player.character then endProposals(player) end
end

-- Those that stood when the server crashed have ended, too. They are paid back when the proposer is here again.
function on.start()
  for dbid, proposal in pairs(proposals) do
    local proposer = known(proposal.from)
    proposer.lostProposals = proposer.lostProposals or {}
    table.insert(proposer.lostProposals, proposal)
    proposals[dbid] = nil
  end
end
function on.play(player)
  for _, proposal in ipairs(player:saved("lostProposals")) do payBack(player, proposal) end
  player.character.lostProposals = nil
end

-- Edda is too young for that.
function habits.ACTION_MARRIAGE_PROPOSE(person, code, message)
  if code ~= TO_THE_PLAYER then return end
  person:ask("marriage_action_req", "ACTION_MARRIAGE_PROPOSE_RESPONSE", PbProposerInfo(message).proposer_dbid,
             person.name == "Edda" and NO or YES)
end

-- Whoever has been left gets a letter, when he is in the game again.
local function writeOfDivorce(player)
  local character = player.character
  if character.leftBy then writeLetter(player, DIVORCE, character.leftBy) end
  character.leftBy = nil
end
on.play = writeOfDivorce

function marriage.ACTION_MARRIAGE_DIVORCE(player)
  local couple, partner = ownCouple(player)
  for i, one in ipairs(couples()) do
    if one == couple then table.remove(couples(), i) end
  end
  keepBabies(couple)
  tellAboutPartner(player)
  fire("loveChanged", player)
  known(partner).leftBy = player.entity.name
  if person(partner) then
    tellAboutPartner(person(partner))
    fire("loveChanged", person(partner))
    writeOfDivorce(person(partner))
  end
  return 0
end

-- ---- Gift boxes: by the dbid of their owner, whose partner has paid for it

local function boxOf(couple, dbid)
  local box = couple.boxes[dbid]
  return box and now() < box.since + tables.pandora_box[BOX].days * 86400 and box
end

function marriage.ACTION_MARRIAGE_GET_BOX_INFO(player)
  local couple, partner = coupleOf(player.character.dbid)
  local own = couple and boxOf(couple, player.character.dbid) or {}
  local partners = couple and boxOf(couple, partner) or {}
  return 0, PbBoxInfo { gain_time = own.since, once_get = own.isDrawn and 1 or 0,
                        daily_get = own.drawnOn == serverDay() and 1 or 0, fere_gain_time = partners.since }
end

function marriage.ACTION_MARRIAGE_BUY_BOX(player)
  local couple, partner = ownCouple(player)
  if boxOf(couple, partner) then refuse(HAS_BOX) end
  spend(player, DIAMOND, tables.pandora_box[BOX].price)
  couple.boxes[partner] = { since = math.floor(now()) }
  if person(partner) then marriage.tell(person(partner), "ACTION_MARRIAGE_BUY_BOX", player.character.dbid) end
  return 0
end

function marriage.ACTION_MARRIAGE_ASK_BOX(player)
  local _, partner = ownCouple(player)
  marriage.tell(person(partner) or refuse(NOBODY), "ACTION_MARRIAGE_ASK_BOX", player.character.dbid, "", { player.entity.name })
  return 0
end

function marriage.ACTION_MARRIAGE_ASK_BOX_RESPONSE_REFUSE(player)
  local _, partner = ownCouple(player)
  if person(partner) then marriage.tell(person(partner), "ACTION_MARRIAGE_ASK_BOX_RESPONSE_REFUSE", 0) end
  return false
end

function marriage.ACTION_MARRIAGE_GET_BOX(player, isDaily)
  local box, row = boxOf(ownCouple(player), player.character.dbid) or refuse(DRAWN), tables.pandora_box[BOX]
  if isDaily == 1 then
    if box.drawnOn == serverDay() then refuse(DRAWN) end
    box.drawnOn = serverDay()
  else
    if box.isDrawn then refuse(DRAWN) end
    box.isDrawn = true
  end
  giveReward(player, isDaily == 1 and row.everyday_reward or row.total_reward)
  return isDaily
end

-- One present deserves another, and a wish is granted. For the next one they save as long as a box lasts: who parts and
-- marries anew gets none before. When the last one lies far ahead, only the clock did.
local function buyBox(person, code)
  local character, row = person.character, tables.pandora_box[BOX]
  if code == 0 or math.abs(now() - (character.boughtBox or 0)) < row.days * 86400 then return end
  character.boughtBox = math.floor(now())
  give(person, DIAMOND, row.price)
  person:ask("marriage_action_req", "ACTION_MARRIAGE_BUY_BOX")
end
habits.ACTION_MARRIAGE_BUY_BOX, habits.ACTION_MARRIAGE_ASK_BOX = buyBox, buyBox

-- ---- The goals of couples

local HEART_LOCKS, BABY = 14, 15  -- titles

local function goalsOf(player)
  local couple, partner = coupleOf(player.character.dbid)
  local isStrong = couple and math.min(heartLockLevel(player.character), heartLockLevel(known(partner))) >= 10
  return isStrong, couple and couple.babies[1] ~= nil
end

-- What one of them reaches counts for both; who is away has his title when he comes back.
function grantTitlesOfCouples(player)
  local isStrong, hasBaby = goalsOf(player)
  if isStrong and not hasTitle(player, HEART_LOCKS) then command.title(player, HEART_LOCKS) end
  if hasBaby and not hasTitle(player, BABY) then command.title(player, BABY) end
end

function on.play(player) player.entity:after(1, function() grantTitlesOfCouples(player) end) end

function titles.ACTION_TITLE_QUERY_MARRIAGE_PROGRESS(player)
  local isStrong, hasBaby = goalsOf(player)
  return 0, PbMarriageTitles { titles = {
    { title_id = HEART_LOCKS, is_gain = isStrong or false },
    { title_id = BABY, is_gain = hasBaby or false, event_progress = { { event_id = 4202, trigger_count = hasBaby and 1 or 0 } } },
  } }
end

-- For journeys: somebody from town proposes to him, or to somebody else.
function command.woo(player, name, other)
  local GOLD, suitor, beloved = 1, person(name), other and person(other) or player
  command.befriend(suitor, beloved.entity.name, 300)
  give(suitor, GOLD, 5000)
  suitor:ask("marriage_action_req", "ACTION_MARRIAGE_PROPOSE", beloved.character.dbid, 1)
end
