-- The second account that the login offers (scripts/features/veteran.lua): its character has come to the end of all
-- ways, and has some of everything in his bags. What the tables have gained since his last visit is added.

local veteran = "veteran"
local mostInHand = 20
local bags = { { type = 1, parameter = 1009 }, { type = 2, parameter = 1010 } }  -- the item bag, then the depot

function on.login(player)
  if player.name == veteran then player.account.wantsCharacter = "Veteran" end
end

local function topLevel()
  local top = 1
  for level in pairs(tables.avatar_level) do top = math.max(top, level) end
  return top
end

local function cellsOf(parameter)
  local all, free = tables.global_params[parameter].value:match("(%d+),(%d+)")
  return tonumber(all), all - free
end

function on.create(player, character)
  if not player or player.name ~= veteran then return end
  local values = character.values
  values.level, values.vocation_level, values.vip_level, values.vip_right_level = topLevel(), 3, 3, 3
  values.fight_force, values.cur_hp, values.max_hp = 50000, 90000, 90000
  values.money_gold, values.money_diamond, values.money_bind_diamond = 10000000, 100000, 100000
  values.main_boss_challege_id, values.finish_challege_id = 100, 100
  local _, bought = cellsOf(1009)
  values.common_unlock_count = bought
  _, values.warehouse_unlock_count = cellsOf(1010)
end

local function isOwned(character, itemId)
  for _, cells in pairs(character.bags) do
    for _, item in pairs(cells) do
      if item.item_id == itemId then return true end
    end
  end
end

local function store(character, itemId, count)
  for _, bag in ipairs(bags) do
    local cells = character.bags[bag.type] or {}
    character.bags[bag.type] = cells
    for cell = 1, cellsOf(bag.parameter) do
      if not cells[cell] then
        cells[cell] = { item_id = itemId, item_cnt = count }
        return
      end
    end
  end
end

-- Before his client asks for the bags.
function on.enter(player)
  local character = player.name == veteran and player.account.characters[1]
  if not character then return end
  for _, name in ipairs { "item_common", "item_equipment" } do
    local ids = {}
    for id, row in pairs(tables[name]) do
      if row.type ~= 1 and not isOwned(character, id) then table.insert(ids, id) end  -- type 1 is money
    end
    table.sort(ids)
    for _, id in ipairs(ids) do store(character, id, math.min(tables[name][id].stack or 1, mostInHand)) end
  end
end
