-- What the character sheet shows. A character keeps it in "sheet": the levels of his equipment, shapes and dress-ups, and
-- his titles.
--   putOn(player, id)    a dress-up, also one that he gets by this. What he has worn stays his

local equipment = actions("appearance_req", "AppearanceResp")
local wardrobe = actions("fashion_req", "FashionResp")
local realms = actions("realm_req", "RealmResp")
local titles = actions("title_action_req", "OnTitleResp")
local others = actions("level_action_req", "OnLevelResp")

local NOT_YOURS, TOP_LEVEL, TOO_WEAK, NOT_MORE, NOBODY = 5101, 5102, 5103, 5104, 31701
local CLOTH, WORN_TITLE, FIRST_REALM, WELCOME = 5131, 11031, 10, 1
local ESSENCE_OF_A_PIECE = 5
local WINGS = 1  -- a type of equipment

-- Where the others see what he wears, by type of equipment and of dress-up. Bubbles show in the chat alone.
local wornEquipment = { "wing_dress_id", "magic_weapon_dress_id", "great_weapon_dress_id", "matrix_dress_id" }
local wornDressUps = { "cloth_dress_id", "weapon_dress_id", "soulcalibur_dress_id", nil, "frame_dress_id",
                       "head_portrait_dress_id" }

local function newSheet()
  local welcome = { title_id = WELCOME, gain_time = math.floor(now()), mark = true }
  return { equipment = {}, shapes = {}, dressUps = {}, types = {}, worn = {}, titles = { [WELCOME] = welcome } }
end
local function newEquipment() return { level = 1, exp = 0, used = {} } end
local function sheetOf(player) return player:saved("sheet", newSheet()) end

local function attributes(sum)
  local list = {}
  for id, value in pairs(sum) do table.insert(list, { id = id, value = value }) end
  table.sort(list, function(a, b) return a.id < b.id end)
  return list
end

local function attributesOfEffects(...)
  local sum = {}
  for _, effectId in ipairs { ... } do addEffect(sum, effectId) end
  return attributes(sum)
end

-- ---- what he wears

-- What a new character looks like, unless he has chosen otherwise.
function on.create(_, character)
  local values, row = character.values, tables.create_player[character.values.vocation]
  if not row then return end
  values.head_picture = values.head_picture or 1
  values.fight_mode = values.fight_mode or 1  -- peace
  values.cloth_dress_id = values.cloth_dress_id or row.cloth[1]
  values.weapon_dress_id = values.weapon_dress_id or row.weapon
end

-- An earlier version kept the portrait out of the wardrobe as his first picture.
function on.enter(player)
  for _, character in ipairs(player.account.characters or {}) do
    local values = character.values
    if values.head_picture ~= 1 then values.head_portrait_dress_id, values.head_picture = values.head_picture, 1 end
  end
end

local function wornOf(character, type)
  return wornDressUps[type] and character.values[wornDressUps[type]] or (character.sheet or newSheet()).worn[type]
end

-- What a new character wears is his own.
local function levelOf(character, id)
  return (character.sheet or newSheet()).dressUps[id] or (wornOf(character, tables.fashion[id].type) == id and 1 or 0)
end

-- ---- what all of it adds up to

-- What each system brings has attributes of its own, from these ids on: other players compare them.
local EQUIPMENT, LOOKS, HONOURS = 2100, 2110, 2120

local ATTACK_SCORE, SURVIVAL_SCORE = 10001, 10002

-- Of wings and the like: their level, and the plumes that they have used.
local function addGrowth(sum, row, own)
  addEffect(sum, at(row.level_effect, own.level))
  for plume, count in pairs(own.used) do addEffect(sum, tables.plume[plume].effect, count) end
end

-- A suit of dress-ups is as strong as its weakest piece, and each of its steps brings something.
local function addDressUps(sum, character)
  for id, row in pairs(tables.fashion) do addEffect(sum, row.level_effect[levelOf(character, id)]) end
  for type, level in pairs((character.sheet or newSheet()).types) do
    addEffect(sum, at(tables.fashion_level[type].level_effect, level))
  end
  for _, suit in pairs(tables.fashion_suit) do
    local weakest = math.huge
    for _, id in ipairs(suit.contain_fashion) do weakest = math.min(weakest, levelOf(character, id)) end
    for i, needed in ipairs(suit.level_effect[1]) do
      if weakest >= needed then addEffect(sum, suit.level_effect[2][i]) end
    end
  end
end

local function hasRunOut(title)
  local minutes = tables.title[title.title_id].time
  return minutes and now() > title.gain_time + 60 * minutes
end

local function sums(character)
  local sheet, all = character.sheet or newSheet(), { [EQUIPMENT] = {}, [LOOKS] = {}, [HONOURS] = {} }
  for type, row in pairs(tables.wing) do
    local own = sheet.equipment[type] or newEquipment()
    addGrowth(all[EQUIPMENT], row, own)
    addSkills(all[EQUIPMENT], row.passive_spell, own.level)
  end
  for id, level in pairs(sheet.shapes) do addEffect(all[LOOKS], at(tables.changeling[id].level_effect, level)) end
  addDressUps(all[LOOKS], character)
  for id, title in pairs(sheet.titles) do
    if not hasRunOut(title) then addEffect(all[HONOURS], tables.title[id].attr) end
  end
  addEffect(all[HONOURS], tables.realm[math.max(character.values.realm or 0, FIRST_REALM)].effect)
  return all
end

function on.brings(character, sum)
  for _, part in pairs(sums(character)) do
    for id, value in pairs(part) do sum[id] = (sum[id] or 0) + value end
  end
end

-- The fields of PbAttrsObject.
function attributesOf(character)
  local told, all, parts = {}, strengthOf(character), sums(character)
  local function tell(id, value) table.insert(told, { attr_id = id, value_int32 = math.floor(value) }) end
  for id = 1, #all do
    for first, sum in pairs(parts) do tell(first + id, sum[id] or 0) end
    tell(id, all[id])
  end
  tell(ATTACK_SCORE, 10 * (all[1] + all[2] + all[3] + all[4]))
  tell(SURVIVAL_SCORE, 10 * (all[5] / 20 + all[6] + all[7] + all[8]))
  return { attrs = told }
end

-- Where his client computes the fights, it reads the second set. His blows go by the attributes from 341 on.
local BLOWS, EXTRA_DAMAGE = 340, 351
local DAMAGE_DEALT, EXPERIENCE = 9001, 9004  -- on the sheet
local function tellAttributes(player)
  local all, forFights = attributesOf(player.character).attrs, {}
  for id, value in ipairs(strengthOf(player.character)) do
    table.insert(all, { attr_id = BLOWS + id, value_int32 = math.floor(value) })
  end
  local encouragement = encouragementOf(player)
  table.insert(all, { attr_id = EXTRA_DAMAGE, value_float = encouragement })
  table.insert(all, { attr_id = DAMAGE_DEALT, value_float = 1 + encouragement })
  table.insert(all, { attr_id = EXPERIENCE, value_float = 1 + experienceBonusOf(player) })
  for _, attribute in ipairs(all) do
    if attribute.attr_id < ATTACK_SCORE then table.insert(forFights, attribute) end
  end
  player:call("OnSyncAttrs", player.entity.id, PbAttrsObject { attrs = all })
  player:call("OnSyncOriginAttrs", PbAttrsObject { attrs = forFights })
end

function on.stronger(player) tellAttributes(player) end

local function tellTitle(player)
  local worn = PbAttrsObject { attrs = { { attr_id = WORN_TITLE, value_int32 = sheetOf(player).wornTitle or 0 } } }
  for _, viewer in ipairs(player.entity:viewers()) do viewer:call("OnSyncAttrs", player.entity.id, worn) end
end

function on.play(player)
  if (player.entity.realm or 0) < FIRST_REALM then player.entity.realm = FIRST_REALM end
  player.entity:after(0.2, function()
    tellAttributes(player)
    tellTitle(player)
  end)
end

-- ---- wings and the other equipment

local function stateOf(player, type)
  local own = sheetOf(player).equipment[type] or newEquipment()
  sheetOf(player).equipment[type] = own
  return own
end

local function report(player, type)
  local row, own = tables.wing[type] or refuse(NOT_YOURS), stateOf(player, type)
  local plumes, skills, growth = {}, {}, {}
  addGrowth(growth, row, own)
  for i, id in ipairs(row.special_material) do plumes[i] = { id = id, used_num = own.used[id] or 0 } end
  for i, level in ipairs(row.passive_spell[2]) do
    if own.level >= level then table.insert(skills, row.passive_spell[1][i]) end
  end
  return PbAppearanceBaseInfo { type = type, level = own.level, exp = own.exp, dress_id = player.entity[wornEquipment[type]],
                                plumes = plumes, skill_ids = skills, attris = attributes(growth) }
end
equipment.ACTION_APPEARANCE_BASE_REQ = report

function equipment.ACTION_APPEARANCE_BASE_PROMOTE_REQ(player, type, itemId, count)
  local row, own = tables.wing[type] or refuse(NOT_YOURS), stateOf(player, type)
  local needed = at(row.exp_need, own.level) or refuse(TOP_LEVEL)
  spend(player, itemId, count)
  own.exp = own.exp + count * (at(row.material, itemId) or refuse(NOT_YOURS))
  while needed and own.exp >= needed do
    own.level, own.exp = own.level + 1, own.exp - needed
    needed = at(row.exp_need, own.level)
  end
  return report(player, type)
end

stepsBehind = stepsBehind or {}
stepsBehind[actionId "ACTION_APPEARANCE_BASE_PROMOTE_REQ"] = function(player)
  return not at(tables.wing[WINGS].exp_need, stateOf(player, WINGS).level)
end

function equipment.ACTION_APPEARANCE_PLUME_REQ(player, type, itemId, count)
  local own, most = stateOf(player, type), 0
  local limits = tables.plume[itemId].level_limit
  for i, level in ipairs(limits[1]) do
    if player.entity.level >= level then most = limits[2][i] end
  end
  if (own.used[itemId] or 0) + count > most then refuse(NOT_MORE) end
  spend(player, itemId, count)
  own.used[itemId] = (own.used[itemId] or 0) + count
  return report(player, type)
end

function equipment.ACTION_APPEARANCE_DRESS_REQ(player, type, id)
  if id ~= 0 and id ~= type and not sheetOf(player).shapes[id] then refuse(NOT_YOURS) end
  player.entity[wornEquipment[type]] = id
  return PbAppearanceDress { type = type, dress_id = id }
end

local function shapes(player, type)
  local list = {}
  for id, row in pairs(tables.changeling) do
    local level = sheetOf(player).shapes[id] or 0
    local need = at(row.material_need, level)
    if row.type == type then
      table.insert(list, { changeling_id = id, level = level, attris = attributesOfEffects(at(row.level_effect, level)),
                           materials = need and { { id = need[1], value = owned(player, need[1]) } } })
    end
  end
  table.sort(list, function(a, b) return a.changeling_id < b.changeling_id end)
  return PbAppearanceChangelingList { type = type, dress_id = player.entity[wornEquipment[type]], changelingList = list }
end
equipment.ACTION_APPEARANCE_CHANGELING_REQ = shapes

function equipment.ACTION_APPEARANCE_CHANGELING_PROMOTE_REQ(player, type, id)
  local row, level = tables.changeling[id] or refuse(NOT_YOURS), sheetOf(player).shapes[id] or 0
  if (player.entity.vocation_level or 0) < (row.vocation_level_limit or 0) then refuse(TOO_WEAK) end
  local need = at(row.material_need, level) or refuse(TOP_LEVEL)
  spend(player, need[1], need[2])
  sheetOf(player).shapes[id] = level + 1
  return shapes(player, type)
end

-- ---- the wardrobe

local function ownOf(player, type)
  local own = {}
  for id, row in pairs(tables.fashion) do
    local level = levelOf(player.character, id)
    if row.type == type and level > 0 then table.insert(own, { id = id, value = level }) end
  end
  table.sort(own, function(a, b) return a.id < b.id end)
  return own
end

local function overview(player, type)
  local row, level = tables.fashion_level[type] or refuse(NOT_YOURS), sheetOf(player).types[type] or 0
  local effects, need = {}, at(row.material_need, level)
  local own = ownOf(player, type)
  for i, one in ipairs(own) do effects[i] = tables.fashion[one.id].level_effect[one.value] end
  return PbFashionBaseInfo { type = type, dress_id = wornOf(player.character, type), level = level, fashion_list = own,
                             materials = need and { { id = need[1], value = owned(player, need[1]) } },
                             level_attris = attributesOfEffects(at(row.level_effect, level)),
                             attris = attributesOfEffects(table.unpack(effects)) }
end
wardrobe.ACTION_FASHION_REQ = overview

function wardrobe.ACTION_FASHION_ALL_PROMOTE_REQ(player, type)
  local level = sheetOf(player).types[type] or 0
  local need = at(tables.fashion_level[type].material_need, level) or refuse(TOP_LEVEL)
  spend(player, need[1], need[2])
  sheetOf(player).types[type] = level + 1
  return overview(player, type)
end

local function pieceOf(row) return row.material_need[0][1] end

local function detail(player, type, id)
  local row, level = tables.fashion[id] or refuse(NOT_YOURS), levelOf(player.character, id)
  local piece = pieceOf(row)
  return PbFashionDetailInfo { type = type, dress_id = wornOf(player.character, type), fashion_id = id, fashion_level = level,
                               materials = { { id = piece, value = owned(player, piece) } },
                               attris = attributesOfEffects(row.level_effect[level]) }
end
wardrobe.ACTION_FASHION_DETAIL_REQ = detail

function wardrobe.ACTION_FASHION_PROMOTE_REQ(player, type, id)
  local level = levelOf(player.character, id)
  local need = tables.fashion[id].material_need[level] or refuse(TOP_LEVEL)
  spend(player, need[1], need[2])
  sheetOf(player).dressUps[id] = level + 1
  return detail(player, type, id)
end

function putOn(player, id)
  local sheet, type = sheetOf(player), tables.fashion[id].type
  local old = wornOf(player.character, type) or 0
  if tables.fashion[old] then sheet.dressUps[old] = levelOf(player.character, old) end  -- before his first one there is none
  sheet.worn[type] = id
  if wornDressUps[type] then player.entity[wornDressUps[type]] = id end
end

function wardrobe.ACTION_FASHION_DRESS_REQ(player, type, id)
  if levelOf(player.character, id) < 1 then refuse(NOT_YOURS) end
  putOn(player, id)
  return PbFashionDress { type = type, dress_id = id }
end

-- What nothing of this type needs any more: the pieces beyond its top level, and cloth.
local function spare(player, type)
  local items, count = {}, 0
  local function add(item, number)
    if number > 0 then table.insert(items, { id = item, value = number }) end
    count = count + math.max(number, 0)
  end
  for id, row in pairs(tables.fashion) do
    local needed = 0
    for level, need in pairs(row.material_need) do
      if level >= levelOf(player.character, id) then needed = needed + need[2] end
    end
    if row.type == type then add(pieceOf(row), owned(player, pieceOf(row)) - needed) end
  end
  add(CLOTH, owned(player, CLOTH))
  table.sort(items, function(a, b) return a.id < b.id end)
  return items, ESSENCE_OF_A_PIECE * count
end

function wardrobe.ACTION_FASHION_DECOMPOSE_LIST_REQ(player, type)
  local items, essence = spare(player, type)
  return PbFashionDecompose { type = type, num = essence, items = items }
end

function wardrobe.ACTION_FASHION_DECOMPOSE_REQ(player, type)
  local items, essence = spare(player, type)
  for _, item in ipairs(items) do spend(player, item.id, item.value) end
  give(player, at(tables.fashion_level[type].material_need, 0)[1], essence)
  return overview(player, type)
end

-- ---- looks that come as items (tables/activity/item_common.xml): each wakes a shape or a dress-up, or raises it

local shapeItems, dressUpItems = { [4504] = 1101 }, { [4505] = 102, [4506] = 121 }
local TOP = 3  -- level of both

useChecks = useChecks or {}
table.insert(useChecks, function(player, itemId, count)
  local shape, dressUp = shapeItems[itemId], dressUpItems[itemId]
  local level = shape and sheetOf(player).shapes[shape] or dressUp and levelOf(player.character, dressUp) or 0
  if (shape or dressUp) and level + count > TOP then refuse(NOT_MORE) end
end)

function on.use(player, itemId, count)
  local sheet, shape, dressUp = sheetOf(player), shapeItems[itemId], dressUpItems[itemId]
  if shape then sheet.shapes[shape] = (sheet.shapes[shape] or 0) + count end
  if dressUp then sheet.dressUps[dressUp] = levelOf(player.character, dressUp) + count end
end

-- ---- realms

local function pills(player)
  local need = tables.realm[player.entity.realm].material
  return PbRealmInfo { items = need and { { item_id = need[1][1], item_count = owned(player, need[1][1]) } } }
end
realms.ACTION_REALM_REQ = pills

function realms.ACTION_REALM_PROMOTE_REQ(player)
  local row = tables.realm[player.entity.realm]
  local need = row.material or refuse(TOP_LEVEL)
  if player.entity.fight_force < row.fight_need then refuse(TOO_WEAK) end
  spend(player, need[1][1], need[2][1])
  player.entity.realm = player.entity.realm + 1
  return pills(player)
end

stepsBehind[actionId "ACTION_REALM_PROMOTE_REQ"] = function(player)
  local row = tables.realm[player.entity.realm]
  local need = row.material
  local canRise = need and player.entity.fight_force >= row.fight_need and owned(player, need[1][1]) >= need[2][1]
  return player.entity.realm > FIRST_REALM and not canRise
end

-- ---- titles. Beside its payload an answer has the title that it is about.

local function titlesOf(player)
  local all = {}
  for _, title in pairs(sheetOf(player).titles) do table.insert(all, title) end
  table.sort(all, function(a, b) return a.title_id < b.title_id end)
  return PbTitleList { titles = all }
end
function titles.ACTION_TITLE_QUERY(player) return 0, titlesOf(player) end

local function wear(player, titleId)
  sheetOf(player).wornTitle = titleId
  tellTitle(player)
end

function titles.ACTION_TITLE_EQUIP(player, id)
  local title = sheetOf(player).titles[id] or refuse(NOT_YOURS)
  if hasRunOut(title) then refuse(NOT_YOURS) end
  wear(player, id)
  return id
end

function titles.ACTION_TITLE_UNEQUIP(player)
  local worn = sheetOf(player).wornTitle
  wear(player, nil)
  return worn
end

function titles.ACTION_TITLE_CHECK_MARK(player, id)
  local title = sheetOf(player).titles[id] or refuse(NOT_YOURS)
  title.mark = true
  return id
end

-- ---- other players

function others.ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO(_, dbid, context)
  local other = known(dbid) or refuse(NOBODY)
  local values, online = other.values, 0
  for _, player in ipairs(players()) do
    if player.entity and player.entity.dbid == dbid then values, online = player.entity, 1 end
  end
  return PbSimpleAvatarInfo { client_context_info = context, dbid = dbid, name = values.name, online = online, level = values.level }
end

function hasTitle(player, titleId) return sheetOf(player).titles[titleId] ~= nil end

-- Also while he is away.
function loseTitle(dbid, titleId)
  local sheet, player = known(dbid).sheet, person(dbid)
  if not sheet or not sheet.titles[titleId] then return end
  sheet.titles[titleId] = nil
  if sheet.wornTitle == titleId then sheet.wornTitle = nil end
  if not player or not player.session then return end
  tellTitle(player)
  titles.tell(player, "ACTION_TITLE_QUERY", 0, titlesOf(player))
  renewStrength(player)
end

function command.title(player, titleId, secondsAgo)
  local title = { title_id = titleId, gain_time = math.floor(now()) - (secondsAgo or 0), mark = false }
  sheetOf(player).titles[titleId] = title
  titles.tell(player, "ACTION_TITLE_GAIN", titleId, PbTitleInfo(title))
  renewStrength(player)
end

-- Unless he has it already, and it still lasts.
function earnTitle(player, titleId)
  local title = sheetOf(player).titles[titleId]
  if not title or hasRunOut(title) then command.title(player, titleId) end
end

local WOLF_HUNTER, WOLVES = 2, 4501  -- a title, and the event of a slain wolf

function on.killed(player)
  if player and timesDone(player, WOLVES) >= 10 then earnTitle(player, WOLF_HUNTER) end
end

-- For journeys: all that the sheet takes.
function command.materials(player)
  for id, count in pairs { [5161] = 60, [5162] = 4, [5111] = 2, [5121] = 3, [CLOTH] = 5, [51102] = 3, [5151] = 2 } do give(player, id, count) end
end
