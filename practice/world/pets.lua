-- The pet and the ride. A character keeps them in "pets": by type, their level, what they have eaten and which of their
-- looks is out. The pet that is out walks beside him.

local pets = actions("pet_action_req", "OnPetResp")

local PET, RIDE = 1, 2
local NOT_YOURS, TOP_LEVEL, NOT_MORE, FOR_A_QUEST = 5101, 5102, 5104, 5404
local FIRST_LEVEL = 10
local figures = { 3101, 3102, 3103, [2001] = 3201 } -- monsters, by stage or shape

local function new() return { level = FIRST_LEVEL, exp = 0, devourLevel = 0, devourExp = 0, used = {}, out = 0, stage = 0 } end
local function own(player, type)
  local all = player:saved("pets")
  all[type] = all[type] or new()
  return all[type]
end
function petLevel(player) return own(player, PET).level end
local function shapesOf(player) return player:saved("petShapes") end

local function addGrowth(sum, row, state)
  addEffect(sum, at(row.level_effect, state.level))
  for treat, count in pairs(state.used) do addEffect(sum, tables.pet_plume[treat].effect, count) end
end

function on.brings(character, sum)
  for type, row in pairs(tables.pet) do
    local state = (character.pets or {})[type] or new()
    addGrowth(sum, row, state)
    addSkills(sum, row.passive_spell, state.level)
  end
  for id, shape in pairs(character.petShapes or {}) do
    local row = tables.pet_changeling[id]
    addSkills(sum, row.passive_spell, shape.level)
    addEffect(sum, at(row.level_effect, shape.level))
    addEffect(sum, at(row.star_effect, shape.star))
  end
end

local function attributes(sum)
  local list = {}
  for id, value in pairs(sum) do table.insert(list, { atrri_id = id, attri_value = math.floor(value) }) end
  table.sort(list, function(a, b) return a.atrri_id < b.atrri_id end)
  return list
end

local function skills(row, level)
  local learnt = {}
  for i, openLevel in ipairs(row.passive_spell[2]) do
    if level >= openLevel then table.insert(learnt, row.passive_spell[1][i]) end
  end
  return learnt
end

-- ---- the figure beside him

local show

-- On a map its player's client leads it.
local function followToOtherMaps(player)
  local pet = player.pet
  if pet and pet:isAlive() and pet.map ~= player.entity.map then show(player) end
end

function show(player)
  local state = own(player, PET)
  if player.pet and player.pet:isAlive() then player.pet:remove() end
  player.pet = nil
  if state.out == 0 or state.isHidden or not player.map then return end
  local hero = player.entity
  local figure = figures[state.out == PET and state.stage or state.out]
  player.pet = spawnMonster(figure, hero.map, hero.x - 1.2, hero.y - 0.8, { avatar_id = hero.id, camp_pve_type = 1 })
  hero.pet_monster_eid = player.pet.id
  player.pet:every(0.5, function() followToOtherMaps(player) end)
end

function on.play(player) player.entity:after(1, function() show(player) end) end
function on.leave(player)
  if player.pet and player.pet:isAlive() then player.pet:remove() end
end
function on.gone(player)
  if player.pet and player.pet:isAlive() then player.pet:hide() end
end
function on.resume(player)
  if player.pet and player.pet:isAlive() then player.pet:reappear() end
end

-- ---- the mount

-- The others see him ride, unless he hides his mount: then he rides on unseen, by `isRiding`.
function on.mount_req(player, way)
  local UP, UP_UNSEEN = 1, 3
  player.isRiding = way == UP or way == UP_UNSEEN
  player.entity.ride_id = way == UP and player.entity.active_ride_id or 0
end

-- His client shows or hides the mount on which the others see him, so he has to be seen on it first.
local function tellWhetherHidden(player)
  local hero, isHidden = player.entity, own(player, RIDE).isHidden
  if player.isRiding and not isHidden then hero.ride_id = hero.active_ride_id end
  pets.tell(player, "ACTION_PET_RIDE_STATUS_RESP", PbPetHideInfo { type = RIDE, status = isHidden and 1 or 0 })
end

-- He enters on foot. His client still hides the mount if his last character did.
function on.play(player)
  player.isRiding, player.entity.ride_id = false, 0
  tellWhetherHidden(player)
end

-- ---- pet and ride

local function report(player, type)
  local row, state = tables.pet[type] or refuse(NOT_YOURS), own(player, type)
  local treats, growth = {}, {}
  addGrowth(growth, row, state)
  for i, id in ipairs(row.special_materia) do treats[i] = { id = id, used_num = state.used[id] or 0 } end
  return PbPetBaseInfo {
    id = type, type = type, level = state.level, exp = state.exp, devour_level = state.devourLevel, devour_exp = state.devourExp,
    outbound_id = state.out, outbound_level = state.stage, is_hide = state.isHidden and 1 or 0,
    skill_ids = skills(row, state.level), panceas = treats, attris = attributes(growth) }
end
pets.ACTION_PET_REQ = report

local function isGrown(row, state) return (at(row.exp_need, state.level) or 0) == 0 end

-- Experience for whatever has a level: the pet, the ride or a shape.
local function feed(player, row, state, itemId, count)
  if isGrown(row, state) then refuse(TOP_LEVEL) end
  local needed = at(row.exp_need, state.level)
  spend(player, itemId, count)
  state.exp = state.exp + count * (at(row.material, itemId) or refuse(NOT_YOURS))
  while needed > 0 and state.exp >= needed do
    state.level, state.exp = state.level + 1, state.exp - needed
    needed = at(row.exp_need, state.level) or 0
  end
end

function pets.ACTION_PET_PROMOTE_REQ(player, type, itemId, count)
  feed(player, tables.pet[type], own(player, type), itemId, count)
  return report(player, type)
end

stepsBehind = stepsBehind or {}
stepsBehind[actionId "ACTION_PET_PROMOTE_REQ"] = function(player) return isGrown(tables.pet[PET], own(player, PET)) end

function pets.ACTION_PET_PANCEA_REQ(player, type, itemId, count)
  local state, most = own(player, type), 0
  local limits = tables.pet_plume[itemId].level_limit
  for i, level in ipairs(limits[1]) do
    if player.entity.level >= level then most = limits[2][i] end
  end
  if (state.used[itemId] or 0) + count > most then refuse(NOT_MORE) end
  spend(player, itemId, count)
  state.used[itemId] = (state.used[itemId] or 0) + count
  return report(player, type)
end

local function worth(itemId)
  local item = tables.item_equipment[itemId]
  for _, row in pairs(tables.pet_equipment_devour) do
    if item and row.quality == item.quality and row.equ_star == (item.equ_star or 0) then return row.exp end
  end
  return 0
end

local function nextAppetite(state) return tables.pet_devour_level[state.devourLevel + 1] end

local function devour(state, exp)
  state.devourExp = state.devourExp + exp
  local nextLevel = nextAppetite(state)
  while nextLevel and state.devourExp >= nextLevel.exp_need do
    state.devourLevel, state.devourExp = state.devourLevel + 1, state.devourExp - nextLevel.exp_need
    nextLevel = nextAppetite(state)
  end
end

-- Each piece is its cell, its item and its count. On its last level it leaves them, and always what a quest asks for. A
-- full bag asks by itself, and often, also when there is nothing to eat in it.
function pets.ACTION_PET_DEVOUR_REQ(player, type, pieces)
  if player.entity.level < tonumber(tables.global_params[1156].value) then refuse() end
  local state = own(player, type)
  if not nextAppetite(state) then
    if next(pieces) then tellSeldom(player, TOP_LEVEL, 60) end
    refuse()
  end
  for _, piece in pairs(pieces) do
    if not nextAppetite(state) then break end
    local _, item, count = table.unpack(piece)
    if isForAQuest(player, item, count) then
      tellSeldom(player, FOR_A_QUEST, 10)
    else
      spend(player, item, count)
      devour(state, worth(item) * count)
    end
  end
  return report(player, type)
end

function pets.ACTION_PET_HIDE_REQ(player, type, isHidden)
  own(player, type).isHidden = isHidden == 1
  if type == PET then show(player) else tellWhetherHidden(player) end
  return PbPetHideInfo { type = type, status = isHidden }
end

function pets.ACTION_PET_OUTBOUND_REQ(player, type, id, stage)
  local state = own(player, type)
  if id ~= type and not shapesOf(player)[id] or stage > state.level // 10 then refuse(NOT_YOURS) end
  state.out, state.stage = id, stage
  if type == PET then show(player) else player.entity.active_ride_id = id * 100 + math.max(stage, 1) end
  return PbPetOutboundInfo { type = type, outbound_id = id, outbound_level = stage }
end

-- ---- shapes

local function shapes(player, type)
  local list = {}
  for id, row in pairs(tables.pet_changeling) do
    local shape, growth = shapesOf(player)[id] or { level = 0, exp = 0, star = 0 }, {}
    if row.type == type then
      addEffect(growth, at(row.level_effect, shape.level))
      table.insert(list, { pet_id = id, level = shape.level, exp = shape.exp, star = shape.star,
                           skill_ids = skills(row, shape.level), attris = attributes(growth) })
    end
  end
  table.sort(list, function(a, b) return a.pet_id < b.pet_id end)
  return PbPetChangelingList { type = type, outbound_id = own(player, type).out, changelingList = list }
end
pets.ACTION_PET_CHANGELING_REQ = shapes

function pets.ACTION_PET_ACTIVATION_REQ(player, type, id)
  local need = tables.pet_changeling[id].active_need
  if shapesOf(player)[id] then refuse(TOP_LEVEL) end
  spend(player, need[1][1], need[2][1])
  shapesOf(player)[id] = { level = 1, exp = 0, star = 0 }
  return shapes(player, type)
end

function pets.ACTION_PET_CHANGELING_PROMOTE_REQ(player, type, id, itemId, count)
  feed(player, tables.pet_changeling[id], shapesOf(player)[id] or refuse(NOT_YOURS), itemId, count)
  return shapes(player, type)
end

function pets.ACTION_PET_CHANGELING_STAR_PROMOTE_REQ(player, type, id)
  local shape = shapesOf(player)[id] or refuse(NOT_YOURS)
  local need = at(tables.pet_changeling[id].star_material, shape.star + 1) or refuse(TOP_LEVEL)
  spend(player, need[1], need[2])
  shape.star = shape.star + 1
  return shapes(player, type)
end

-- For journeys: all that pets like, with 40 bones or so many.
function command.petFood(player, bones)
  for id, count in pairs { [5201] = bones or 40, [5202] = 2, [5211] = 1, [5221] = 2, [5222] = 3, [1000021] = 1 } do
    give(player, id, count)
  end
end
function command.petFigure(player) return player.pet and player.pet.monster_id or 0 end
