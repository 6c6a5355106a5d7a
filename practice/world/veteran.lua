-- The second account that the login offers each player (scripts/features/veteran.lua): its character has come to the last
-- level, and has some of everything in his bags. What the tables have gained since his last visit is added.
--   isVeteran(player)

local mostInHand, mostInPurse = 20, 100000
local ITEM_BAG, DEPOT = 1, 2
local parameters = { [ITEM_BAG] = 1009, [DEPOT] = 1010 }
local lastQuest = 24
local otherCells = 60 -- of the bags that a feature has for itself

function isVeteran(player) return player.name:find("^veteran of ") ~= nil end

local function freeName()
  local name, number = "Veteran", 1
  while isTaken(name) do
    number = number + 1
    name = "Veteran" .. number
  end
  return name
end

function on.login(player)
  if isVeteran(player) then player.account.wantsCharacter = "" end  -- it is named when it is made
end

local function topLevel()
  local top = 1
  for level in pairs(tables.avatar_level) do top = math.max(top, level) end
  return top
end

local function cellsOf(bag)
  if not parameters[bag] then return otherCells, 0 end
  local all, free = tables.global_params[parameters[bag]].value:match("(%d+),(%d+)")
  return tonumber(all), all - free
end

function on.create(player, character)
  if not player or not isVeteran(player) then return end
  local values = character.values
  values.name = freeName()
  values.level, values.vocation_level, values.vip_level, values.vip_right_level = topLevel(), 3, 3, 3
  values.cur_hp, values.max_hp = healthAt(values.level), healthAt(values.level)
  values.money_gold = 10000000
  continueStory(character, lastQuest)
  values.main_boss_challege_id, values.finish_challege_id = 100, 100
  local _, bought = cellsOf(ITEM_BAG)
  values.common_unlock_count = bought
  _, values.warehouse_unlock_count = cellsOf(DEPOT)
end

local function isOwned(character, itemId)
  for _, cells in pairs(character.bags) do
    for _, item in pairs(cells) do
      if item.item_id == itemId then return true end
    end
  end
end

local function putInto(character, bag, item)
  local cells = character.bags[bag] or {}
  character.bags[bag] = cells
  for cell = 1, cellsOf(bag) do
    if not cells[cell] then
      cells[cell] = item
      return true
    end
  end
end

local function store(character, itemId, count)
  local purse, home = bags.purses[itemId], bags.home(itemId)
  if purse then
    character.values[purse] = math.max(character.values[purse] or 0, mostInPurse)
  elseif not isOwned(character, itemId) then
    local item = { item_id = itemId, item_cnt = count }
    if not putInto(character, home, item) and home == ITEM_BAG then putInto(character, DEPOT, item) end
  end
end

-- They last for a year from each visit.
local function renewRights(values)
  values.vip_time_limit = math.floor(now()) + 365 * 86400
  values.vip_exp = math.max(values.vip_exp or 0, vipExpOf(values.vip_right_level))
end

-- Before his client asks for the bags.
function on.enter(player)
  local character = isVeteran(player) and player.account.characters[1]
  if not character then return end
  renewRights(character.values)
  for _, name in ipairs { "item_common", "item_equipment", "mith_animals_equip" } do
    local ids = {}
    for id, row in pairs(tables[name]) do
      if bags.purses[id] or row.type ~= 1 then table.insert(ids, id) end  -- other money is counted elsewhere
    end
    table.sort(ids)
    for _, id in ipairs(ids) do store(character, id, math.min(tables[name][id].stack or 1, mostInHand)) end
  end
end
