-- The bags of a character: for each type of bag its items by cell, kept as the fields of their message.
--   give(player, itemId, count [, type])   for other features; a letter brings what the bag has no room for
--   award(player, { { item_id = 101, item_cnt = 2 } } [, seconds])   the same, and tells him of it, at once or later
--   rewardOf(character, rewardId)  such a list of all that a row of item_reward holds for his vocation
--   giveReward(player, rewardId)   all of that
--   spend(player, itemId, count)   refuses when he has too few
--   spendAll(player, costs, times) several things at once, or nothing: columns of tables, with what they take by item
--   spendDiamonds(player, price)   bound ones first, and others for the rest
--   refund(player, itemId, count)  gives back what he has spent
--   tellSeldom(player, tip, seconds)   a tip that he needn't see again for so many seconds
--   owned(player, itemId)          how many he has
--   bags.cells(player, type), bags.put(player, type, cell, item)   the other bags, such as that of the beasts
--   bags.freeCell(player, type)    nothing when it is full
--   bags.take(player, type, cell, itemId, count)   out of this very cell; bags.itemAt refuses alike, and takes nothing
--   bags.store(player, itemId, count [, type])   puts in what there is room for, and gives the number of the others
--   bags.home(itemId), bags.purses[itemId]   the bag that it lies in, or the property that counts it
--   rework(player, cell, itemId, function(piece) piece.strenglevel = 4 end)    changes a worn piece; itemId may be nil
--   wornBy(character)              the fields of PbPkgData
--   openedAtOnce[itemId] = true    where it is picked up: on.picked gives what it holds
--   on.use(player, itemId, count)  after an item was used; what `useChecks` holds runs before, and may refuse
--   on.spent(player, itemId, count)   money alone; what comes back counts less than nothing
--   on.wear(player, itemId)        after a piece was put on

local items = actions("item_action_req", "OnItemResp")
local equipment = actions("equip_action_req", "OnEquipResp")
local names = actions("change_name_action_req", "OnChangeNameResp")

local ITEM_BAG, DEPOT, WORN, RUNES, TREASURES, BEASTS_GEAR, SEALS, CARDS = 1, 2, 3, 4, 7, 8, 10, 12
local ADD, MODIFY, DELETE = 1, 2, 3
local NO_SUCH_ITEM, NO_ROOM, NOT_ENOUGH, LEVEL_TOO_LOW, NOT_FOR_THAT, FOR_A_QUEST = 2701, 2702, 2703, 2704, 2705, 5404
local FULL_BAG, REST_BY_LETTER = 4, 2706  -- a row of sys_mail, and a tip
local GOLD, DIAMOND, BOUND_DIAMOND, RENAME_CARD = 1, 2, 3, 1243
local USED, REWARDED = 100004, 100002  -- reasons of a gain; how it is told stands in the table channel
local EXPERIENCE = 60 -- an item that counts hundredths of the way to the next level
local purses = {  -- by item id
  "money_gold", "money_diamond", "money_bind_diamond", "rune_essence", "rune_fragment", [200] = "signet_soul",
  [201] = "artifact_purple", [202] = "artifact_orange", [203] = "artifact_red", [204] = "artifact_pink",
  [205] = "cast_soul_jade", [4603] = "lottery_money",
}
local sizes = {
  [ITEM_BAG] = { parameter = 1009, bought = "common_unlock_count" },
  [DEPOT] = { parameter = 1010, bought = "warehouse_unlock_count" },
  [TREASURES] = { parameter = 1148 },
}
local bagsOfTables = { rune_data = RUNES, item_shengyin = SEALS, mith_animals_equip = BEASTS_GEAR }
local bagsOfTypes = { [11] = CARDS } -- other items lie in the item bag
local fixedCells = { [RUNES] = 60, [BEASTS_GEAR] = 60, [SEALS] = 90, [CARDS] = 60 }
openedAtOnce = {}
local chests = { [104] = { { item_id = 101, item_cnt = 2 }, { item_id = 102, item_cnt = 1 } } }

local function bagOf(player, type)
  local bags = player:saved("bags")
  bags[type] = bags[type] or {}
  return bags[type]
end

-- Its row, and the bag that it lies in.
local function rowOf(itemId)
  local row = tables.item_equipment[itemId] or tables.item_common[itemId]
  if row then return row, bagsOfTypes[row.type] or ITEM_BAG end
  for name, bag in pairs(bagsOfTables) do
    if tables[name][itemId] then return tables[name][itemId], bag end
  end
end
local function homeOf(itemId)
  local row, bag = rowOf(itemId)
  return row and bag or refuse(NO_SUCH_ITEM)
end
local function mostInAStack(itemId) return math.max(rowOf(itemId).stack or 1, 1) end

-- The two numbers of a global parameter.
local function pairOf(parameter)
  local first, second = tables.global_params[parameter].value:match("(%d+)%D(%d+)")
  return tonumber(first), tonumber(second)
end

local function unlockedCells(player, type)
  if fixedCells[type] then return fixedCells[type], fixedCells[type] end
  local most, free = pairOf(sizes[type].parameter)
  local bought = sizes[type].bought and player.entity[sizes[type].bought]
  return math.min(most, free + (bought or 0)), most
end

local function freeCell(player, type)
  for cell = 1, unlockedCells(player, type) do
    if not bagOf(player, type)[cell] then return cell end
  end
end

local function contentOf(type, bag)
  local cells = {}
  for cell, item in pairs(bag) do cells[#cells + 1] = { cell_idx = cell, item_data = item } end
  table.sort(cells, function(a, b) return a.cell_idx < b.cell_idx end)
  return { stype = type, items = cells }
end

local function snapshot(player, type) return PbPkgData(contentOf(type, bagOf(player, type))) end
function wornBy(character) return contentOf(WORN, character.bags and character.bags[WORN] or {}) end

-- The steps of strengthening that his gear has had; a bonus comes with enough of them.
local function stepsOf(worn)
  local sum = 0
  for _, piece in pairs(worn) do
    if tables.item_equipment[piece.item_id] then sum = sum + (piece.strenglevel or 0) end
  end
  return sum
end

-- Changes one cell and tells the player. An item without a count leaves it empty.
local function put(player, type, cell, item)
  local bag = bagOf(player, type)
  if item and item.item_cnt == 0 then item = nil end
  local change = not item and DELETE or bag[cell] and MODIFY or ADD
  if type == WORN and change == DELETE and bag[cell] then keepWork(player, cell, bag[cell]) end
  bag[cell] = item
  items.tell(player, "ACTION_PKG_CELL_OPTION",
             PbCellOption { exec_type = change, pkg_type = type, cell_item = { cell_idx = cell, item_data = item } })
  if type == WORN then player.entity.strength_total_level = stepsOf(bag) end
end

bags = { cells = bagOf, freeCell = freeCell, put = put, home = homeOf, purses = purses }

local function withCount(item, count)
  local copy = {}
  for field, value in pairs(item) do copy[field] = value end
  copy.item_cnt = count
  return copy
end

local function itemAt(player, type, cell, itemId, count)
  local item = bagOf(player, type)[cell]
  if not item or item.item_id ~= itemId then refuse(NO_SUCH_ITEM) end
  if count < 1 or count > item.item_cnt then refuse(NOT_ENOUGH) end
  return item
end

-- What he is about to lose. A piece that a quest asks for stays with him.
local function itemToTake(player, type, cell, itemId, count)
  local item = itemAt(player, type, cell, itemId, count)
  if isForAQuest(player, itemId, count) then refuse(FOR_A_QUEST) end
  return item
end

local function take(player, type, cell, itemId, count)
  local item = itemToTake(player, type, cell, itemId, count)
  put(player, type, cell, withCount(item, item.item_cnt - count))
end
bags.itemAt, bags.take = itemToTake, take

function owned(player, itemId)
  if purses[itemId] then return player.entity[purses[itemId]] or 0 end
  local sum = 0
  for _, item in pairs(bagOf(player, homeOf(itemId))) do
    if item.item_id == itemId then sum = sum + item.item_cnt end
  end
  return sum
end

-- Out of his purse, or of whichever cells hold it.
function spend(player, itemId, count)
  if count < 0 or owned(player, itemId) < count then refuse(NOT_ENOUGH) end
  local purse, home = purses[itemId], homeOf(itemId)
  if purse then
    player.entity[purse] = owned(player, itemId) - count
    fire("spent", player, itemId, count)
    return
  end
  for cell, item in pairs(bagOf(player, home)) do
    local taken = item.item_id == itemId and math.min(count, item.item_cnt) or 0
    if taken > 0 then take(player, home, cell, itemId, taken) end
    count = count - taken
  end
end

-- A column holds a map, or the list of its keys and that of its values.
local function eachCost(column, visit)
  if type(column[1]) ~= "table" then
    for itemId, count in pairs(column) do visit(itemId, count) end
    return
  end
  for i, itemId in ipairs(column[1]) do visit(itemId, column[2][i]) end
end

function spendAll(player, costs, times)
  local sums = {}
  for _, column in pairs(costs) do
    eachCost(column, function(itemId, count) sums[itemId] = (sums[itemId] or 0) + count * (times or 1) end)
  end
  for itemId, count in pairs(sums) do
    if owned(player, itemId) < count then refuse(NOT_ENOUGH) end
  end
  for itemId, count in pairs(sums) do spend(player, itemId, count) end
end

function spendDiamonds(player, price)
  local bound = math.min(price, owned(player, BOUND_DIAMOND))
  spendAll(player, { { [BOUND_DIAMOND] = bound, [DIAMOND] = price - bound } })
end

function bags.store(player, itemId, count, type)
  if itemId == EXPERIENCE then
    gainExperience(player, count * tables.avatar_level[player.entity.level].exp_standard / 10000)
    return 0
  end
  local purse, home = purses[itemId], type or homeOf(itemId)
  if purse then
    player.entity[purse] = (player.entity[purse] or 0) + count
    return 0
  end
  local most = mostInAStack(itemId)
  for cell, item in pairs(bagOf(player, home)) do
    local added = item.item_id == itemId and math.min(count, most - item.item_cnt) or 0
    if added > 0 then put(player, home, cell, withCount(item, item.item_cnt + added)) end
    count = count - math.max(added, 0)
  end
  while count > 0 do
    local cell = freeCell(player, home)
    if not cell then return count end
    put(player, home, cell, { item_id = itemId, item_cnt = math.min(count, most) })
    count = count - most
  end
  return 0
end

function tellSeldom(player, tip, seconds)
  player.told = player.told or {}
  if player.told[tip] then return end
  player.told[tip] = true
  after(seconds, function() player.told[tip] = nil end)
  player:call("SysInfoResp", tip)
end

-- `items` are their numbers by id. A fight with a full bag fills one letter, not the mailbox.
local function sendByLetter(player, items)
  if not next(items) then return end
  for itemId, count in pairs(items) do
    if not addToLetter(player, FULL_BAG, itemId, count) then writeLetter(player, FULL_BAG, "", { [itemId] = count }) end
  end
  tellSeldom(player, REST_BY_LETTER, 60)
end

function give(player, itemId, count, type)
  local rest = bags.store(player, itemId, count, type)
  sendByLetter(player, { [itemId] = rest > 0 and rest or nil })
end

function refund(player, itemId, count)
  give(player, itemId, count)
  fire("spent", player, itemId, -count)
end

function rework(player, cell, itemId, change)
  local piece = bagOf(player, WORN)[cell]
  if not piece or piece.item_id ~= (itemId or piece.item_id) then refuse(NO_SUCH_ITEM) end
  piece = withCount(piece, 1)
  change(piece)
  put(player, WORN, cell, piece)
end

function on.picked(player, itemId, count)
  if rowOf(itemId) and not openedAtOnce[itemId] then give(player, itemId, count) end
end

function on.create(_, character)
  local function item(id, count) return { item_id = id, item_cnt = count or 1 } end
  character.bags = {
    [ITEM_BAG] = { item(101, 10), item(1000013), item(1000011), item(102, 5), item(103, 6), [8] = item(104, 3),
                   [9] = item(RENAME_CARD), [11] = item(101, 2) },
    [WORN] = { item(1000012), item(1000021), item(1000031), [6] = item(1000061) },
  }
  character.bags[WORN][1].strenglevel, character.values.strength_total_level = 3, 3
end

-- ---- requests about items

function items.ACTION_PKG_DATAS_REQ(player, type) return snapshot(player, type) end

function items.ACTION_USE_ITEMS_REQ(player, cell, itemId, count)
  local row = tables.item_common[itemId]
  if not (row and row.use_effect) then refuse(NOT_FOR_THAT) end
  for _, check in ipairs(useChecks or {}) do check(player, itemId, count) end
  if cell == 0 then spendOrBuy(player, itemId, count) else take(player, ITEM_BAG, cell, itemId, count) end
  fire("use", player, itemId, count)
  if not chests[itemId] then return end
  local rewards = {}
  for i, reward in ipairs(chests[itemId]) do
    rewards[i] = withCount(reward, reward.item_cnt * count)
    give(player, reward.item_id, rewards[i].item_cnt)
  end
  items.tell(player, "ACTION_ADD_ITEMS_NOTICE", PbItemNotice {
    reason = USED, org_item = { item_id = itemId, item_cnt = count }, rwd_items = rewards, cell_idx = cell })
end

local function sell(player, cell, itemId, count)
  take(player, ITEM_BAG, cell, itemId, count)
  local price = rowOf(itemId).sell_price
  give(player, GOLD, count * (price and price[GOLD] or 0))
end
items.ACTION_SELL_ITEMS_REQ = sell

function items.ACTION_ONEKEY_SELL_REQ(player, itemsByCell)
  for cell, itemId in pairs(itemsByCell) do sell(player, cell, itemId, itemAt(player, ITEM_BAG, cell, itemId, 1).item_cnt) end
end

local function move(player, from, to, cell, itemId, count)
  local item = itemAt(player, from, cell, itemId, count)
  local target = freeCell(player, to) or refuse(NO_ROOM)
  put(player, from, cell, withCount(item, item.item_cnt - count))
  put(player, to, target, withCount(item, count))
end

function items.ACTION_SPLIT_ITEMS_REQ(player, ...) move(player, ITEM_BAG, ITEM_BAG, ...) end
function items.ACTION_MOVE_ITEMS_REQ(player, from, ...)
  if from == WORN then refuse(NOT_FOR_THAT) end  -- it would take along what belongs to the place
  move(player, from, from == ITEM_BAG and DEPOT or ITEM_BAG, ...)
end

function items.ACTION_ONEKEY_TEMP_REQ(player)
  local treasures = {}
  for cell, item in pairs(bagOf(player, TREASURES)) do treasures[cell] = item end
  for cell, item in pairs(treasures) do move(player, TREASURES, ITEM_BAG, cell, item.item_id, item.item_cnt) end
end

-- Equipment first, and stacks of one item together.
function items.ACTION_SORT_PKG_REQ(player, type)
  local all, arranged = {}, {}
  for _, item in pairs(bagOf(player, type)) do all[#all + 1] = item end
  table.sort(all, function(a, b) return a.item_id > b.item_id end)
  for _, item in ipairs(all) do
    local last = arranged[#arranged]
    if last and last.item_id == item.item_id and last.item_cnt + item.item_cnt <= mostInAStack(item.item_id) then
      last.item_cnt = last.item_cnt + item.item_cnt
    else
      arranged[#arranged + 1] = item
    end
  end
  player:saved("bags")[type] = arranged
  return snapshot(player, type)
end

function items.ACTION_UNLOCK_CELL_REQ(player, type, upTo)
  local unlocked, most = unlockedCells(player, type)
  if upTo <= unlocked or upTo > most then refuse(NOT_FOR_THAT) end
  local key, keysPerCell = pairOf(1011)
  spendOrBuy(player, key, (upTo - unlocked) * keysPerCell)
  local bought = sizes[type].bought
  player.entity[bought] = (player.entity[bought] or 0) + upTo - unlocked
end

-- ---- wearing

function equipment.ACTION_EQUIP_PUT_REQ(player, cell, itemId)
  local piece = itemAt(player, ITEM_BAG, cell, itemId, 1)
  local row = tables.item_equipment[itemId] or refuse(NOT_FOR_THAT)
  if player.entity.level < (row.level_need or 0) then refuse(LEVEL_TOO_LOW) end
  local old = bagOf(player, WORN)[row.subtype]
  if old then keepWork(player, row.subtype, old) end
  put(player, WORN, row.subtype, takeWork(player, row.subtype, piece, old))
  put(player, ITEM_BAG, cell, old and withoutWork(old))
  fire("wear", player, itemId)
end

function equipment.ACTION_EQUIP_OFF_REQ(player, part, itemId)
  local piece, cell = itemAt(player, WORN, part, itemId, 1), freeCell(player, ITEM_BAG) or refuse(NO_ROOM)
  put(player, WORN, part)
  put(player, ITEM_BAG, cell, withoutWork(piece))
end

function names.ACTION_CHANGE_NAME(player, name)
  name = trimmed(name)
  local problem = nameProblem(name)
  if problem then refuse(problem) end
  spend(player, RENAME_CARD, 1)
  player.entity.name = name
end

-- Experience comes behind the notice: his client counts it by the level that he has.
function award(player, gains, seconds)
  local stored, others, experience = {}, {}, 0
  for _, gain in ipairs(gains) do
    local isExperience = gain.item_id == EXPERIENCE
    local rest = isExperience and 0 or bags.store(player, gain.item_id, gain.item_cnt)
    if isExperience then experience = experience + gain.item_cnt end
    if rest > 0 then others[gain.item_id] = (others[gain.item_id] or 0) + rest end
    if rest < gain.item_cnt then table.insert(stored, withCount(gain, gain.item_cnt - rest)) end
  end
  local function tell() items.tell(player, "ACTION_ADD_ITEMS_NOTICE", PbItemNotice { reason = REWARDED, rwd_items = stored }) end
  if seconds then player.entity:after(seconds, tell) else tell() end
  if experience > 0 then give(player, EXPERIENCE, experience) end
  sendByLetter(player, others)
end

function rewardOf(character, rewardId)
  local row, gains = tables.item_reward[rewardId], {}
  for i, itemId in ipairs(row["item" .. character.values.vocation]) do
    gains[i] = { item_id = itemId, item_cnt = row.item_value[i] }
  end
  return gains
end

function giveReward(player, rewardId) award(player, rewardOf(player.character, rewardId)) end

command.give, command.spend = give, spend

-- For journeys: how many he has of each thing.
function command.possessions(player)
  local all = {}
  for itemId in pairs(purses) do all[itemId] = owned(player, itemId) end
  for _, cells in pairs(player:saved("bags")) do
    for _, item in pairs(cells) do all[item.item_id] = (all[item.item_id] or 0) + item.item_cnt end
  end
  return all
end

-- For journeys with a server that has gone wrong: a snapshot of the item bag with these cells.
function command.snapshot(player, cells) items.tell(player, "ACTION_PKG_DATAS_REQ", PbPkgData { stype = ITEM_BAG, items = cells }) end
