-- Runes, seals and artifacts. Runes and seals lie in bags of their own; a character keeps the levels of his artifacts in
-- "artifacts", and in "souls" how many divine souls he has used. The level of a seal belongs to the part of the body:
-- whatever is worn there has it, and "sealLevels" keeps it while nothing is.

local runes = actions("rune_action_req", "OnRuneResp")
local seals = actions("signet_action_req", "OnSignetResp")
local artifacts = actions("artifact_action_req", "OnArtifactResp")

local RUNES, INLAID, SEALS, WORN = 4, 5, 10, 11
local NOT_YOURS, TOP_LEVEL, TOO_FEW, NOT_MORE = 5101, 5102, 5103, 5104
local ESSENCE, FRAGMENT, CRYSTAL = 4, 5, 12

local function itemAt(player, type, cell, itemId)
  local item = bags.cells(player, type)[cell]
  return item and item.item_id == itemId and item or refuse(NOT_YOURS)
end

local function store(player, type, item)
  local cells, cell = bags.cells(player, type), 1
  while cells[cell] do cell = cell + 1 end
  bags.put(player, type, cell, item)
end

-- Into its slot; what lay there goes back.
local function wear(player, from, cell, to, slot, itemId)
  local item, old = itemAt(player, from, cell, itemId), bags.cells(player, to)[slot]
  bags.put(player, from, cell, old)
  bags.put(player, to, slot, item)
end

local function takeOff(player, from, slot, to, itemId)
  local item = itemAt(player, from, slot, itemId)
  bags.put(player, from, slot)
  store(player, to, item)
end

-- ---- what all three bring

local function levelOf(item) return math.max(item.uplevel or 0, 1) end

-- The steps that the worn seals reach of their suits.
local function suitsOf(worn)
  local counts, reached = {}, {}
  for _, seal in pairs(worn) do
    local suit = tables.item_shengyin[seal.item_id].suit_id
    if suit then counts[suit] = (counts[suit] or 0) + 1 end  -- wings and crystals belong to none
  end
  for suit, count in pairs(counts) do
    for _, pieces in ipairs(tables.shengyin_suit[suit].attr[1]) do
      if count >= pieces then table.insert(reached, { suit_id = suit, suit_lv = pieces }) end
    end
  end
  return reached
end

function on.brings(character, sum)
  local all = character.bags or {}
  local worn = all[WORN] or {}
  for _, rune in pairs(all[INLAID] or {}) do
    addEffect(sum, tables.rune_data[rune.item_id].level_effect[levelOf(rune)])
  end
  for part, seal in pairs(worn) do
    addEffect(sum, tables.item_shengyin[seal.item_id].attr)
    addEffect(sum, tables.shengyin_reinforced[part * 10 + (seal.strenglevel or 0)].attr)
  end
  for _, suit in ipairs(suitsOf(worn)) do addEffect(sum, at(tables.shengyin_suit[suit.suit_id].attr, suit.suit_lv)) end
  for id, used in pairs(character.souls or {}) do addEffect(sum, tables.shengyin_soul[id].effect, used) end
  for id, state in pairs(character.artifacts or {}) do
    local strengthened = tables.artifact_strengthen[id * 10 + state.strengthen]
    addEffect(sum, at(tables.artifact_equip[id].artifact_attr, state.star))
    addEffect(sum, state.star > 0 and strengthened and strengthened.attr)
    for effect, percent in pairs((tables.artifact_fuse[id * 10 + state.fusion] or {}).fuse_attr_weight or {}) do
      addEffect(sum, effect, percent / 100)
    end
  end
end

-- ---- runes

local function raised(item, field, level)
  local copy = {}
  for name, value in pairs(item) do copy[name] = value end
  copy[field] = level
  return copy
end

function runes.ACTION_RUNE_INLAY_REQ(player, cell, itemId, slot)
  for inlaid, rune in pairs(bags.cells(player, INLAID)) do
    if inlaid ~= slot and tables.rune_data[rune.item_id].subtype == tables.rune_data[itemId].subtype then refuse(NOT_MORE) end
  end
  wear(player, RUNES, cell, INLAID, slot, itemId)
end

function runes.ACTION_RUNE_REMOVE_REQ(player, slot, itemId) takeOff(player, INLAID, slot, RUNES, itemId) end

function runes.ACTION_RUNE_UPGRADE_REQ(player, slot, itemId)
  local rune = itemAt(player, INLAID, slot, itemId)
  local level = levelOf(rune)
  spend(player, ESSENCE, tables.rune_data[itemId].serum_need[level] or refuse(TOP_LEVEL))
  bags.put(player, INLAID, slot, raised(rune, "uplevel", level + 1))
end

function runes.ACTION_RUNE_BREAK_REQ(player, idsByCell)
  for cell, itemId in pairs(idsByCell) do
    local rune, row = itemAt(player, RUNES, cell, itemId), tables.rune_data[itemId]
    bags.put(player, RUNES, cell)
    give(player, ESSENCE, row.serum_value[levelOf(rune)] or 0)
    for returned, count in pairs(row.return_item or {}) do give(player, returned, count) end
  end
end

function runes.ACTION_RUNE_EXCHANGE_REQ(player, itemId)
  local offer = tables.rune_shop[itemId] or refuse(NOT_YOURS)
  spend(player, offer.price[1][1], offer.price[2][1])
  store(player, RUNES, { item_id = itemId, item_cnt = 1, uplevel = offer.level })
end

-- ---- seals

local function suits(player) return PbSignetSuitInfo { signet_suit_list = suitsOf(bags.cells(player, WORN)) } end
seals.ACTION_SIGNET_SUIT_REQ = suits

-- The seal there is about to leave its part.
local function keepLevel(player, part)
  local worn = bags.cells(player, WORN)[part]
  if worn then player:saved("sealLevels")[part], worn.strenglevel = worn.strenglevel, nil end
end

function seals.ACTION_SIGNET_MARK_REQ(player, cell, itemId, part)
  local row, seal = tables.item_shengyin[itemId] or refuse(NOT_YOURS), itemAt(player, SEALS, cell, itemId)
  if row.subtype ~= part or part == CRYSTAL or player.entity.level < row.level_need then refuse(NOT_YOURS) end
  keepLevel(player, part)
  seal.strenglevel = player:saved("sealLevels")[part]
  wear(player, SEALS, cell, WORN, part, itemId)
  seals.tell(player, "ACTION_SIGNET_SUIT_REQ", suits(player))
end

function seals.ACTION_SIGNET_REMOVE_REQ(player, part, itemId)
  itemAt(player, WORN, part, itemId)
  keepLevel(player, part)
  takeOff(player, WORN, part, SEALS, itemId)
  seals.tell(player, "ACTION_SIGNET_SUIT_REQ", suits(player))
end

function seals.ACTION_SIGNET_UPGRADE_REQ(player, part, itemId)
  local seal = itemAt(player, WORN, part, itemId)
  local level = seal.strenglevel or 0
  local row = tables.shengyin_reinforced[part * 10 + level]
  if not row.soul_need then refuse(TOP_LEVEL) end
  spendAll(player, { row.soul_need })
  bags.put(player, WORN, part, raised(seal, "strenglevel", level + 1))
end

function seals.ACTION_SIGNET_BREAK_REQ(player, idsByCell)
  for cell, itemId in pairs(idsByCell) do
    itemAt(player, SEALS, cell, itemId)
    bags.put(player, SEALS, cell)
    give(player, 200, tables.item_shengyin[itemId].get_soul)
  end
end

-- In an earlier version a seal took its level along. The best one in his bag goes to its part.
function on.play(player)
  local worn, waiting = bags.cells(player, WORN), player:saved("sealLevels")
  for _, seal in pairs(bags.cells(player, SEALS)) do
    local part, level = tables.item_shengyin[seal.item_id].subtype, seal.strenglevel or 0
    if worn[part] then
      worn[part].strenglevel = math.max(worn[part].strenglevel or 0, level)
    else
      waiting[part] = math.max(waiting[part] or 0, level)
    end
    seal.strenglevel = nil
  end
end

local function souls(player)
  local list = {}
  for id, used in pairs(player:saved("souls")) do table.insert(list, { signet_soul_id = id, used_num = used }) end
  return PbSignetSoulList { signet_soul_list = list }
end
seals.ACTION_SOUL_REQ = souls

function seals.ACTION_SOUL_USE_REQ(player, itemId)
  local used, most = player:saved("souls")[itemId] or 0, 0
  local limits = tables.shengyin_soul[itemId].level_limit
  for i, level in ipairs(limits[1]) do
    if player.entity.level >= level then most = limits[2][i] end
  end
  if used >= most then refuse(NOT_MORE) end
  spend(player, itemId, 1)
  player:saved("souls")[itemId] = used + 1
  return souls(player)
end

-- ---- artifacts

local function stateOf(player, id)
  local all = player:saved("artifacts")
  all[id] = all[id] or { artifact_id = id, star = 0, strengthen = 0, fusion = 0 }
  return all[id]
end

function artifacts.ACTION_ARTIFACT_QUERY_INFO(player)
  local list = {}
  for id in pairs(tables.artifact_equip) do table.insert(list, stateOf(player, id)) end
  return PbArtifactList { artifacts = list }
end

local function raise(player, id, field)
  local state = stateOf(player, id)
  state[field] = state[field] + 1
  return PbArtifactUpdate { artifact_id = id, level = state[field] }
end

function artifacts.ACTION_ARTIFACT_ACTIVE(player, id)
  local condition = tables.artifact_equip[id].active_condition
  if stateOf(player, id).star > 0 then refuse(TOP_LEVEL) end
  local item, level = at(condition, 2), at(condition, 3)
  if item then spend(player, item, 1) elseif stateOf(player, id - 1).strengthen < level then refuse(TOO_FEW) end
  return raise(player, id, "star")
end

function artifacts.ACTION_ARTIFACT_STAR_UP(player, id)
  local cost = at(tables.artifact_equip[id].star_cost, stateOf(player, id).star) or refuse(TOP_LEVEL)
  spend(player, cost[1], cost[2])
  return raise(player, id, "star")
end

local function better(player, id, field, table)
  local row = table[id * 10 + stateOf(player, id)[field] + 1] or refuse(TOP_LEVEL)
  spendAll(player, { row.cost })
  return raise(player, id, field)
end
function artifacts.ACTION_ARTIFACT_STRENGTHEN(player, id) return better(player, id, "strengthen", tables.artifact_strengthen) end
function artifacts.ACTION_ARTIFACT_FUSION(player, id) return better(player, id, "fusion", tables.artifact_fuse) end

function artifacts.ACTION_ARTIFACT_DECOMPOSE(player, counts)
  spendAll(player, { counts })
  for itemId, count in pairs(counts) do
    local gained = tables.artifact_materials[itemId].sold_gain
    give(player, gained[1][1], gained[2][1] * count)
  end
end

-- ---- what journeys and the veteran begin with

local function fill(player)
  for _, id in ipairs { 10001, 10002, 10003, 10004, 10005, 10005 } do store(player, RUNES, { item_id = id, item_cnt = 1, uplevel = 1 }) end
  for part = 1, 12 do store(player, SEALS, { item_id = 15000 + part, item_cnt = 1 }) end
  for part = 1, 4 do store(player, SEALS, { item_id = 15100 + part, item_cnt = 1 }) end
  for itemId, count in pairs { [ESSENCE] = 500, [FRAGMENT] = 300, [200] = 400, [201] = 500, [202] = 500, [5301] = 3, [5311] = 1,
                               [5312] = 1, [5313] = 9, [5314] = 9 } do give(player, itemId, count) end
end
command.growth = fill

function on.play(player)
  if not isVeteran(player) or player:saved("growth").isThere then return end
  player:saved("growth").isThere = true
  fill(player)
end
