-- The forge and the synthesis. What is worked into a piece are the fields of its message, but it belongs to the place on
-- the body: whatever is worn there has it. A character keeps in "places" what waits for the next piece.

local forge = actions("equip_action_req", "OnEquipResp")
local enchanting = actions("enchant_action_req", "OnEnchantResp")
local casting = actions("cast_soul_action_req", "OnCastSoulResp")
local synthesis = actions("combine_action_req", "OnCombineResp")

local NOT_FOR_THAT, NO_PLACE_OPEN, NO_SOUL_YET, SYNTHESIS_FAILED, SOME_FAILED = 2705, 2799, 2798, 30022, 30023
local TOP_LEVEL = 5102
local UNLOCKED = 1 -- of an enchanted line

local function partOf(piece) return tables.item_equipment[piece.item_id].subtype end

-- ---- what belongs to a place

local WORK = { "strenglevel", "strengexp", "inlays", "enchants", "part_open", "enchant_stair", "cast_soul", "suit_level" }

local function withWork(piece, work)
  local copy = {}
  for field, value in pairs(piece) do copy[field] = value end
  for _, field in ipairs(WORK) do copy[field] = work[field] end
  return copy
end

function withoutWork(piece) return withWork(piece, {}) end

-- A suit that waits still waits when a piece has gone that doesn't fit it.
function keepWork(player, part, piece)
  local places, work = player:saved("places"), {}
  for _, field in ipairs(WORK) do work[field] = piece[field] end
  work.suit_level = work.suit_level or (places[part] or {}).suit_level
  places[part] = next(work) and work
end

local function fitsSuit(row, level)
  local scroll = (row.suit_id or {})[level]
  local suit = scroll and tables.equip_suit[tables.equip_suit_scroll[scroll].suit_id]
  return suit and row.quality >= (suit.quality_need or 0) and (row.equ_star or 0) >= (suit.star_need or 0)
end

-- Where nothing is kept, a piece brings what was worked into it before places had it. Else its own gems come out. The suit
-- waits for a piece that fits it. Only one that replaces a worn piece of the suit breaks it: his client has asked him.
function takeWork(player, part, piece, replaced)
  local kept = player:saved("places")[part]
  for _, gem in ipairs(kept and piece.inlays or {}) do give(player, gem.gem_id, 1) end
  local worked = withWork(piece, kept or piece)
  if fitsSuit(tables.item_equipment[piece.item_id], worked.suit_level) then return worked end
  worked.suit_level = nil
  if replaced and replaced.suit_level then kept.suit_level = nil end
  return worked
end

-- ---- what gear brings, with all that is worked into it

local WORN = 3
local GEM_BONUS, STRENGTHENING_BONUS = 1006, 1035  -- of global_params

local function addSoul(sum, part, soul)
  local level = tables.cast_soul_level[1000000 + part * 10000 + soul.cur_stair * 100 + soul.cur_level]
  local stair = tables.cast_soul_stair[10000 + part * 100 + soul.cur_stair]
  addEffect(sum, level and level.cast_soul_attr)
  addEffect(sum, stair and stair.cast_soul_stair_attr)
end

-- The highest step of a bonus that a total reaches; `parameter` holds an effect for each step.
local function stepReached(parameter, total)
  local reached, effect = -1, nil
  for step, one in tables.global_params[parameter].value:gmatch("(%d+):(%d+)") do
    step = tonumber(step)
    if step <= total and step > reached then reached, effect = step, tonumber(one) end
  end
  return effect
end

-- A set brings something for one piece, and more for three.
local function addSuits(sum, worn)
  local pieces = {}
  for _, piece in pairs(worn) do
    local scroll = (tables.item_equipment[piece.item_id].suit_id or {})[piece.suit_level]
    local suit = scroll and tables.equip_suit_scroll[scroll].suit_id
    if suit then pieces[suit] = (pieces[suit] or 0) + 1 end
  end
  for suit, count in pairs(pieces) do
    local needed, effects = table.unpack(tables.equip_suit[suit].attrs)
    for i, effect in ipairs(effects) do
      if count >= needed[i] then addEffect(sum, effect) end
    end
  end
end

function on.brings(character, sum)
  local worn, gemLevels = (character.bags or {})[WORN] or {}, 0
  for part, piece in pairs(worn) do
    for _, effect in ipairs((tables.equip_random[piece.item_id] or {}).base_attributes or {}) do addEffect(sum, effect) end
    local step = tables.strengthen[part * 10000 + (piece.strenglevel or 0)]
    addEffect(sum, step and step.attribute_id)
    for _, gem in ipairs(piece.inlays or {}) do
      addEffect(sum, tables.item_gem[gem.gem_id].attri_effect_id)
      gemLevels = gemLevels + tables.item_gem[gem.gem_id].gem_level
    end
    for _, line in ipairs(piece.enchants or {}) do
      local attribute = tables.enchant_random[line.rand_cfg_id].attri_id
      sum[attribute] = (sum[attribute] or 0) + line.rand_value
    end
    if piece.cast_soul then addSoul(sum, part, piece.cast_soul) end
  end
  addSuits(sum, worn)
  addEffect(sum, stepReached(GEM_BONUS, gemLevels))
  addEffect(sum, stepReached(STRENGTHENING_BONUS, character.values.strength_total_level or 0))
end

-- ---- strengthening: every third step brings three times the usual

local steps = 0

local function canStrengthen(piece)
  return (piece.strenglevel or 0) < (tables.item_equipment[piece.item_id].strength_limit or 0)
end

function forge.ACTION_STREN_EQP_REQ(player, cell, itemId)
  rework(player, cell, itemId, function(piece)
    if not canStrengthen(piece) then refuse(NOT_FOR_THAT) end
    local level = piece.strenglevel or 0
    local row = tables.strengthen[partOf(piece) * 10000 + level]
    spendAll(player, { row.material })
    steps = steps + 1
    local exp = (piece.strengexp or 0) + row.get_exp * (steps % 3 == 0 and 3 or 1)
    if exp >= row.levelup_exp then
      piece.strenglevel, exp = level + 1, exp - row.levelup_exp
    end
    piece.strengexp = exp
  end)
end

stepsBehind = stepsBehind or {}
stepsBehind[actionId "ACTION_STREN_EQP_REQ"] = function(player)
  for _, piece in pairs(bags.cells(player, WORN)) do
    if canStrengthen(piece) then return false end
  end
  return (player.entity.strength_total_level or 0) > 0
end

-- ---- gems and suits

local function takeGem(player, piece, slot)
  local left = {}
  for _, gem in ipairs(piece.inlays or {}) do
    if gem.slot_id == slot then give(player, gem.gem_id, 1) else table.insert(left, gem) end
  end
  piece.inlays = left
end

function forge.ACTION_INLAY_GEM_REQ(player, cell, itemId, _, gem, slot)
  rework(player, cell, itemId, function(piece)
    spend(player, gem, 1)
    takeGem(player, piece, slot)
    table.insert(piece.inlays, { slot_id = slot, gem_id = gem })
  end)
end

function forge.ACTION_DGOUT_GEM_REQ(player, cell, itemId, slot)
  rework(player, cell, itemId, function(piece) takeGem(player, piece, slot) end)
end

function forge.ACTION_EQUIP_SUT_REQ(player, cell, itemId)
  rework(player, cell, itemId, function(piece)
    local level = (piece.suit_level or 0) + 1
    local scroll = (tables.item_equipment[itemId].suit_id or {})[level] or refuse(NOT_FOR_THAT)
    spendAll(player, { tables.equip_suit_scroll[scroll].material })
    piece.suit_level = level
  end)
end

-- ---- enchanting

local COMMON, SPECIAL, PERFECT = 1, 3, 4  -- kinds of rolls
local costColumns = { [COMMON] = "enchant_common", [SPECIAL] = "enchant_special", [PERFECT] = "enchant_perfect" }
local worstRows = { [COMMON] = 1, [SPECIAL] = 3, [PERFECT] = 5 }
local BEST_ROW, TOP_TIER, DUST = 5, 3, 4702
local rolls = 0

-- Better material leaves the worse attributes out, and a higher tier brings higher values.
local function rolled(slot, kind, tier)
  rolls = rolls + 1
  local worst = worstRows[kind]
  local row = tables.enchant_random[worst + rolls % (BEST_ROW - worst + 1)]
  local low, high = table.unpack(row.range)
  local most = low + (high - low) * tier // TOP_TIER
  return { slot_id = slot, rand_cfg_id = row.id, rand_value = math.random(low, most), lock_state = UNLOCKED }
end

local function enchant(player, part, change)
  rework(player, part, nil, function(piece)
    local lines = {}
    for i, line in ipairs(piece.enchants or {}) do lines[i] = line end
    piece.enchants = change(piece, lines) or lines
  end)
end

function enchanting.ACTION_ENCHANT_PART_OPEN_REQ(player, part)
  enchant(player, part, function(piece) piece.part_open, piece.enchant_stair = 1, piece.enchant_stair or 1 end)
end

function enchanting.ACTION_ENCHANT_SLOT_OPEN_REQ(player, part, slot)
  enchant(player, part, function(piece, lines)
    for _, line in ipairs(lines) do
      if line.slot_id == slot then refuse(NOT_FOR_THAT) end
    end
    local row = tables.enchant_data[part]
    spend(player, row.open_cost_id[slot] or refuse(NOT_FOR_THAT), row.open_cost_num[slot])
    piece.enchant_stair = math.max(piece.enchant_stair or 0, 1)
    table.insert(lines, rolled(slot, COMMON, piece.enchant_stair))
  end)
end

function enchanting.ACTION_ENCHANT_SLOT_LOCK_REQ(player, part, slot, state)
  enchant(player, part, function(_, lines)
    for i, line in ipairs(lines) do
      if line.slot_id == slot then
        lines[i] = { slot_id = slot, rand_cfg_id = line.rand_cfg_id, rand_value = line.rand_value, lock_state = state }
      end
    end
  end)
end

function on.newDay(player) player.entity.enchant_free_count = 0 end

-- A free roll spares the dust; better material is used up all the same.
local function payRoll(player, cost)
  local rolled, costs = player.entity.enchant_free_count or 0, {}
  local isFree = rolled < tonumber(tables.global_params[1065].value)
  for i, item in ipairs(cost[1]) do
    if not (isFree and item == DUST) then costs[item] = cost[2][i] end
  end
  spendAll(player, { costs })
  if isFree then player.entity.enchant_free_count = rolled + 1 end
end

function enchanting.ACTION_ENCHANT_COMMON_REQ(player, part, kind)
  enchant(player, part, function(piece, lines)
    local locked = 0
    for i, line in ipairs(lines) do
      if line.lock_state == UNLOCKED then
        lines[i] = rolled(line.slot_id, kind, piece.enchant_stair)
      else
        locked = locked + 1
      end
    end
    if locked == #lines then refuse(NO_PLACE_OPEN) end
    payRoll(player, tables.enchant_cost[piece.enchant_stair * 10 + locked][costColumns[kind]])
  end)
end

-- What the client shows as the score.
local function pointsOf(lines)
  local sum = 0
  for _, line in ipairs(lines) do
    local row = tables.enchant_random[line.rand_cfg_id]
    local low, high = table.unpack(row.range)
    local fewest, most = table.unpack(row.attri_grade_range)
    sum = sum + fewest + (most - fewest) * (line.rand_value - low) / (high - low)
  end
  return sum
end

function enchanting.ACTION_ENCHANT_UP_STAIR_REQ(player, part)
  enchant(player, part, function(piece, lines)
    local row, tier = tables.enchant_data[part], (piece.enchant_stair or 0) + 1
    local points, tierOfPiece = at(row.enchanted_advance_score, tier), at(row.enchanted_advance_equip, tier)
    if not points or pointsOf(lines) < points then refuse(NOT_FOR_THAT) end
    if tables.item_equipment[piece.item_id].stairs < tierOfPiece then refuse(NOT_FOR_THAT) end
    piece.enchant_stair = tier
  end)
end

-- ---- cast soul

local function tierOf(part, stair) return tables.cast_soul_stair[10000 + part * 100 + stair] end

local function lastLevelOf(part, soul) return (tierOf(part, soul.cur_stair) or {}).level_limit or 0 end

-- Who was once let past the last level or the last tier comes back to it.
local function backToTheLast(part, soul)
  while soul.cur_stair > 0 and not tierOf(part, soul.cur_stair) do soul.cur_stair = soul.cur_stair - 1 end
  soul.cur_level = math.min(soul.cur_level, lastLevelOf(part, soul))
end
function on.play(player)
  for _, works in ipairs { bags.cells(player, WORN), player:saved("places") } do
    for part, work in pairs(works) do
      if work.cast_soul then backToTheLast(part, work.cast_soul) end
    end
  end
end

local function cast(player, part, change)
  rework(player, part, nil, function(piece)
    local soul = piece.cast_soul or {}
    soul = { cur_state = soul.cur_state or 0, cur_level = soul.cur_level or 0, cur_stair = soul.cur_stair or 0 }
    change(soul)
    piece.cast_soul = soul
  end)
end

function casting.ACTION_CAST_SOUL_OPEN_REQ(player, part)
  cast(player, part, function(soul) soul.cur_state = 1 end)
end

function casting.ACTION_CAST_SOUL_LVUP_REQ(player, part)
  cast(player, part, function(soul)
    if soul.cur_state ~= 1 then refuse(NO_SOUL_YET) end
    if soul.cur_level >= lastLevelOf(part, soul) then refuse(TOP_LEVEL) end
    spendAll(player, { tables.cast_soul_level[1000000 + part * 10000 + soul.cur_stair * 100 + soul.cur_level].upon_level_costs })
    soul.cur_level = soul.cur_level + 1
  end)
end

function casting.ACTION_CAST_SOUL_STUP_REQ(player, part)
  cast(player, part, function(soul)
    local isFull, next = soul.cur_level >= lastLevelOf(part, soul), tierOf(part, soul.cur_stair + 1)
    if not isFull or not next then refuse() end  -- a second tap: the button has gone by then
    soul.cur_stair = soul.cur_stair + 1
  end)
end

-- ---- synthesis

local ITEM = 1

-- In percent. Equipment comes out the surer, the more pieces are worked in; anything else has one chance.
local function chanceOf(recipe, carried, worn)
  if type(recipe.success_rate) == "number" then return recipe.success_rate end
  local chance, count = 0, 0
  for _ in pairs(carried) do count = count + 1 end
  for _ in pairs(worn) do count = count + 1 end
  for needed, percent in pairs(recipe.success_rate) do
    if needed <= count then chance = math.max(chance, percent) end
  end
  return chance
end

-- Each is drawn alone.
local function successes(chance, times)
  local made = 0
  for _ = 1, times do
    if math.random(100) <= chance then made = made + 1 end
  end
  return made
end

-- The chosen pieces come as their cells and items: those that he carries, and those that he wears. What fails is used up.
function synthesis.ACTION_COMBINE_ITEM_REQ(player, kind, id, times, carried, worn)
  local recipe = kind == ITEM and tables.combine_items[id] or tables.combine_equips[id]
  if kind ~= ITEM then times = 1 end  -- so often the pieces are worked in
  local function eachPiece(visit)
    for cell, piece in pairs(carried or {}) do visit(player, bags.home(piece), cell, piece, 1) end
    for cell, piece in pairs(worn or {}) do visit(player, WORN, cell, piece, 1) end
  end
  eachPiece(bags.itemAt)
  spendAll(player, { recipe.materials, recipe.base_items, recipe.ext_cost }, times)
  eachPiece(bags.take)
  local made = successes(chanceOf(recipe, carried or {}, worn or {}), times)
  if made == 0 then
    player:call("OnCombineResp", actionId "ACTION_COMBINE_ITEM_REQ", SYNTHESIS_FAILED, PbCombine { combine_id = id })
    return false
  end
  local product = kind == ITEM and recipe.complex[1][1] or next(recipe.complex)
  give(player, product, made)
  if made < times then player:call("SysInfoResp", SOME_FAILED, { made, times }) end
  return PbCombine { combine_id = id }
end

function forge.ACTION_EQUIP_BRK_REQ(player, itemId)
  spend(player, itemId, 1)
  for _, recipe in pairs(tables.combine_equips) do
    if recipe.complex[itemId] then
      for item, count in pairs(recipe.materials) do give(player, item, count) end
      give(player, recipe.equip_materials[1], 3)
    end
  end
end
