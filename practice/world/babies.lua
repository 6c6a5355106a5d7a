-- Heart locks, which both partners wear, the babies that couples get for them, and the dungeon for two.
--   heartLockLevel(character)     0 while he wears none
--   engraveHeartLock(player)      with the names of the couple, or with none
--   keepBabies(couple)            that has parted: they wait with each of the two for his next marriage
--   babiesOfBoth(character, other)   those that wait with two who marry
--   luckOf(player)                how many times his victory is paid: 2 when two chose the same card in the lovers' den

local babies = actions("baby_req", "BabyResp")
local mission = actions("mission_action_req", "OnMissionResp")
local team = actions("team_action_req", "OnTeamResp")

local NOT_READY, NOT_YOURS, NOT_MARRIED, NO_FRIEND, TOP_LEVEL = 42910, 2705, 42905, 42912, 5102
local ITEM_BAG, WORN, PLACE, HEART_LOCK = 1, 3, 12, 9999999
local BY_ITEM, BY_HEART_LOCKS = 1, 2
local LOVERS_DEN, INSTANCE = 18, 4201  -- a type of instances, and the one of that type
local SECONDS_UNTIL_TEST = 2
local MAN = 1  -- a gender

-- ---- Heart locks

local function lockOf(character) return character.bags and character.bags[WORN] and character.bags[WORN][PLACE] end
function heartLockLevel(character) return (lockOf(character) or {}).heart_lock_level or 0 end

local function rowOf(level)
  for _, row in pairs(tables.heart_lock_promote) do
    if row.level == level then return row end
  end
end

function on.brings(character, sum)
  local level, couple = heartLockLevel(character), coupleOf(character.dbid)
  if level > 0 then addEffect(sum, rowOf(level).effect) end
  if level > 0 and couple then addEffect(sum, rowOf(level).love_effect) end
  for id, baby in pairs(couple and couple.babies or {}) do
    local row = tables.baby_raising[id]
    addEffect(sum, at(row.level_effect, baby.level))
    addSkills(sum, row.passive_spell, baby.level)
  end
end

local function grantTitles(player)
  local _, partner = coupleOf(player.character.dbid)
  grantTitlesOfCouples(player)
  if partner and person(partner) then grantTitlesOfCouples(person(partner)) end
end

local function isMan(character)
  for _, row in pairs(tables.create_player) do
    if row.vocation == character.values.vocation then return row.gender == MAN end
  end
end

-- Of two of one sex the husband is who has proposed.
local function namesOf(couple)
  if not couple then return end
  local husband, wife = known(couple.partners[1]), known(couple.partners[2])
  if isMan(wife) and not isMan(husband) then husband, wife = wife, husband end
  return husband.values.name, wife.values.name
end

function engraveHeartLock(player)
  local lock, husband, wife = lockOf(player.character), namesOf(coupleOf(player.character.dbid))
  if not lock or lock.husb_name_bytes == husband and lock.wife_name_bytes == wife then return end
  rework(player, PLACE, HEART_LOCK, function(piece) piece.husb_name_bytes, piece.wife_name_bytes = husband, wife end)
end

local function wear(player, level, exp)
  bags.put(player, WORN, PLACE, { item_id = HEART_LOCK, item_cnt = 1, heart_lock_level = level, heart_lock_exp = exp })
  engraveHeartLock(player)
  local _, partner = coupleOf(player.character.dbid)
  if partner and person(partner) then tellAboutPartner(person(partner)) end
  grantTitles(player)
end

function on.wear(player, itemId)
  if itemId == HEART_LOCK and not lockOf(player.character).heart_lock_level then wear(player, 1, 0) end
end

-- A level is passed with more experience than it needs.
local function grow(level, exp, needOf)
  while needOf(level) > 0 and exp > needOf(level) do
    exp = exp - needOf(level)
    level = level + 1
  end
  return level, exp
end

-- Before he pays: the row of the lock that is to grow.
local function growingRow(player)
  local lock = lockOf(player.character) or refuse(NOT_YOURS)
  local row = rowOf(lock.heart_lock_level)
  return row.exp_need > 0 and row or refuse(TOP_LEVEL)
end

local function growLock(player, gain)
  local lock = lockOf(player.character)
  local level, exp = grow(lock.heart_lock_level, (lock.heart_lock_exp or 0) + gain,
                          function(one) return rowOf(one).exp_need end)
  wear(player, level, exp)
  -- Partners from town keep up.
  local _, partner = coupleOf(player.character.dbid)
  local other = partner and person(partner)
  if other and not other.session then wear(other, level, 0) end
end

function babies.ACTION_HEART_LOCK_PROMOTE_REQ(player, material, count)
  local gain = at(growingRow(player).material, material) or refuse(NOT_YOURS)
  spend(player, material, count)
  growLock(player, gain * count)
end

local WORTH_OF_A_LOCK = 100  -- experience, as of ten red threads

-- With what has gone into it.
local function worthOf(lock)
  local worth = WORTH_OF_A_LOCK + (lock.heart_lock_exp or 0)
  for level = 1, (lock.heart_lock_level or 1) - 1 do worth = worth + rowOf(level).exp_need end
  return worth
end

-- The first one is worn. A spare one makes it grow.
function babies.ACTION_HEART_LOCK_USE_REQ(player, cell, itemId)
  local item = bags.cells(player, ITEM_BAG)[cell]
  if not item or item.item_id ~= itemId or itemId ~= HEART_LOCK then refuse(NOT_YOURS) end
  local isSpare = lockOf(player.character) ~= nil
  if isSpare then growingRow(player) end
  bags.put(player, ITEM_BAG, cell, nil)
  if isSpare then growLock(player, worthOf(item)) else wear(player, 1, 0) end
  return false
end

-- ---- Babies

local function dataOf(id, baby)
  local skills = {}
  for i, skill in ipairs(tables.baby_raising[id].passive_spell[1]) do
    if baby.level >= tables.baby_raising[id].passive_spell[2][i] then table.insert(skills, skill) end
  end
  return { id = id, level = baby.level, exp = baby.exp, skill_ids = skills }
end

-- Who has parted still sees those that wait.
function babies.ACTION_BABY_INFO_REQ(player)
  local couple, all = coupleOf(player.character.dbid) or player.character, {}
  for id, baby in pairs(couple.babies or {}) do table.insert(all, dataOf(id, baby)) end
  return PbBabyInfo { babyData = all }
end

function babies.ACTION_BABY_ACTIVATION_REQ(player, id)
  local couple, partner = ownCouple(player)
  local row = tables.baby_raising[id]
  if not row or couple.babies[id] then refuse(NOT_READY) end
  local level = math.min(heartLockLevel(player.character), heartLockLevel(known(partner)))
  if level < at(row.active_need, BY_HEART_LOCKS)[1] then
    local item, count = table.unpack(at(row.active_need, BY_ITEM))
    spend(player, item, count)
  end
  couple.babies[id] = { level = 1, exp = 0 }
  grantTitles(player)
  return PbBabyData(dataOf(id, couple.babies[id]))
end

function babies.ACTION_BABY_PROMOTE_REQ(player, id, material, count)
  local baby, row = ownCouple(player).babies[id] or refuse(NOT_READY), tables.baby_raising[id]
  local gain = at(row.material, material) or refuse(NOT_YOURS)
  if not at(row.exp_need, baby.level) then refuse(TOP_LEVEL) end
  spend(player, material, count)
  baby.level, baby.exp = grow(baby.level, baby.exp + gain * count, function(level) return at(row.exp_need, level) or 0 end)
  return PbBabyData(dataOf(id, baby))
end

function keepBabies(couple)
  for _, dbid in ipairs(couple.partners) do known(dbid).babies = couple.babies end
end

-- Of a baby that waits with both the older one comes.
function babiesOfBoth(character, other)
  local all = {}
  for _, one in ipairs { character, other } do
    for id, baby in pairs(one.babies or {}) do
      local same = all[id]
      local isOlder = not same or baby.level > same.level or baby.level == same.level and baby.exp > same.exp
      if isOlder then all[id] = { level = baby.level, exp = baby.exp } end
    end
  end
  return all
end

-- ---- The dungeon for two. Both choose a card at the beginning; the same one brings luck.

function on.entered(player, instance)
  if instance.type ~= LOVERS_DEN then return end
  local den = player.map
  player.loveCard = nil
  player.entity:after(SECONDS_UNTIL_TEST, function()
    for _, one in ipairs(everybody()) do
      local isAsked = one == player or not one.session  -- another player is asked when he has entered himself
      if isAsked and one.map == den then mission.tell(one, "ACTION_MISSION_SHOW_LOVE_CHOOSE") end
    end
  end)
end

function habits.ACTION_MISSION_SHOW_LOVE_CHOOSE(person)
  person:ask("mission_action_req", "ACTION_MISSION_LOVE_REWARD_CHOOSE", math.random(3))
end

function luckOf(player)
  if player.run.instance.type ~= LOVERS_DEN then return 1 end
  for _, one in ipairs(everybody()) do
    if one ~= player and one.map == player.map and one.loveCard and one.loveCard == player.loveCard then return 2 end
  end
  return 1
end

function mission.ACTION_MISSION_LOVE_REWARD_CHOOSE(player, choice)
  player.loveCard = choice
  after(2, function()
    if player.loveCard ~= choice then return end  -- he has changed his mind
    mission.tell(player, "ACTION_MISSION_CLOSE_LOVE_CHOOSE")
  end)
  return false
end

function command.loveCard(player) return player.loveCard or 0 end

-- ---- "Ask your partner to pay": the next entry that he buys is for whoever has asked

local TIME_TO_BUY = 120
local wishes = {}  -- by the dbid of the partner

function mission.ACTION_MISSION_QUEST_LOVE_BUY_TIMES(player)
  local _, partner = coupleOf(player.character.dbid)
  if not partner then refuse(NOT_MARRIED) end
  local payer, record = person(partner), player:saved("dungeons")[INSTANCE]
  if not payer or not record then return false end
  wishes[partner] = { from = player.character.dbid, record = record, ends = now() + TIME_TO_BUY }
  mission.tell(payer, "ACTION_MISSION_GET_LOVE_QUEST_BUY_TIMES")
  return false
end

function mission.ACTION_MISSION_RESP_LOVE_QUEST_BUY_NO(player)
  wishes[player.character.dbid] = nil
  return false
end

function on.entryBought(payer, id)
  local dbid = payer.character.dbid
  local wish = id == INSTANCE and wishes[dbid]
  if not wish then return end
  wishes[dbid] = nil
  local _, partner = coupleOf(dbid)
  if now() > wish.ends or partner ~= wish.from then return end
  local own = payer:saved("dungeons")[INSTANCE]
  own.times, wish.record.times = own.times - 1, wish.record.times + 1
  local player = person(partner)
  if player then answerUnasked(player, "mission_action_req", "ACTION_CLIENT_GET_MISSION_TYPE_INFOS", LOVERS_DEN) end
end

-- A partner from town has saved for as many as her VIP level may buy a day: three.
function habits.ACTION_MISSION_GET_LOVE_QUEST_BUY_TIMES(payer)
  local character, prices = payer.character, tables.price_list[LOVERS_DEN].price_list[2]
  if character.lastPaid ~= serverDay() then character.lastPaid, character.entriesBought = serverDay(), nil end
  payer.entity:set { money_gold = prices[#prices], vip_right_level = 2 }
  payer:ask("mission_action_req", "ACTION_MISSION_TYPE_BUY_TIMES", INSTANCE)
end

-- Asks the first friend of the other sex who is here.
function team.ACTION_TEAM_INVITE_HETERO_FRIEND(player)
  for _, dbid in ipairs(player:saved("friends")) do
    local friend = person(dbid)
    if friend and isMan(friend.character) ~= isMan(player.character) then
      fire("team_action_req", player, actionId("ACTION_TEAM_INVITE"), { dbid })
      return false
    end
  end
  refuse(NO_FRIEND)
end
