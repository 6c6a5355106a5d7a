-- The mythical beasts. A character keeps in "beasts" which of them assist him, and what each wears on its five parts.

local beasts = actions("myth_action_req", "OnMythResp")

local BAG, PARTS, CAST = 8, 5, 4
local NOT_YOURS, NOT_MORE, NO_ROOM, NOT_DRESSED, NOTHING_WORN, FOUR_PIECES, TOO_POOR = 5101, 5104, 2702, 5105, 5106, 5107, 5108
local TOP_LEVEL = 5102

local function assisting(player) return player:saved("beasts") end
local function wornBy(player, id)
  local all = player:saved("beastsWear")
  all[id] = all[id] or {}
  return all[id]
end

-- Only those that assist him.
function on.brings(character, sum)
  for id in pairs(character.beasts or {}) do
    addEffect(sum, tables.mith_animals[id].add_attr)
    addEffect(sum, tables.mith_animals[id].rare_attr)
    for _, piece in pairs((character.beastsWear or {})[id] or {}) do
      addEffect(sum, tables.mith_animals_equip[piece.item_id].attr)
    end
  end
end

local function freeCells(player)
  local free = {}
  for cell = 1, tonumber(tables.global_params[1182].value) do
    if not bags.cells(player, BAG)[cell] then table.insert(free, cell) end
  end
  return free
end
local function freeCell(player) return freeCells(player)[1] or refuse(NO_ROOM) end

local function wear(player, id)
  local worn = {}
  for part = 1, PARTS do
    local piece = wornBy(player, id)[part]
    if piece then table.insert(worn, { sub_pos = part, show_data = piece }) end
  end
  return { myth_id = id, wears = worn }
end

local function tellWorn(player, id) beasts.tell(player, "ACTION_MYTH_WEAR_SYNCS_REQ", PbMythWear(wear(player, id))) end

function beasts.ACTION_MYTH_WEAR_INFOS_REQ(player)
  local ids, all = {}, {}
  for id in pairs(assisting(player)) do table.insert(ids, id) end
  for id in pairs(tables.mith_animals) do table.insert(all, wear(player, id)) end
  return PbMythData { fight_ids = ids, wear_datas = all }
end

function beasts.ACTION_MYTH_EQUIP_WEAR_REQ(player, cell, itemId, id)
  local piece = bags.cells(player, BAG)[cell]
  if not piece or piece.item_id ~= itemId then refuse(NOT_YOURS) end
  local row, beast = tables.mith_animals_equip[itemId], tables.mith_animals[id] or refuse(NOT_YOURS)
  local part = row.subtype
  if row.quality < at(beast.mith_equip_quality, part) then refuse(TOO_POOR) end
  local old = wornBy(player, id)[part]
  wornBy(player, id)[part] = piece
  tellWorn(player, id)
  bags.put(player, BAG, cell, old)
end

local function takeOff(player, id, part)
  local piece = wornBy(player, id)[part]
  if not piece then return end
  bags.put(player, BAG, freeCell(player), piece)
  wornBy(player, id)[part] = nil
end

local function assistance(player, id)
  return PbMythFight { myth_id = id, status = assisting(player)[id] and 1 or 0 }
end

function beasts.ACTION_MYTH_EQUIP_DOWN_REQ(player, id, part)
  takeOff(player, id, part)
  assisting(player)[id] = nil
  tellWorn(player, id)
  return assistance(player, id)
end

function beasts.ACTION_MYTH_ONEKEY_OFF_REQ(player, id)
  local count = #wear(player, id).wears
  if count == 0 then refuse(NOTHING_WORN) end
  if #freeCells(player) < count then refuse(NO_ROOM) end  -- before anything is taken off
  for part = 1, PARTS do takeOff(player, id, part) end
  assisting(player)[id] = nil
  tellWorn(player, id)
  return assistance(player, id)
end

function beasts.ACTION_MYTH_VICE_FIGHT_REQ(player, id, status)
  local count = 0
  for _ in pairs(assisting(player)) do count = count + 1 end
  local most = tonumber(tables.global_params[1175].value) + (player.entity.myth_assist_count or 0)
  for part = 1, PARTS do
    if status == 1 and not wornBy(player, id)[part] then refuse(NOT_DRESSED) end
  end
  if status == 1 and count >= most then refuse(NOT_MORE) end
  assisting(player)[id] = status == 1 or nil
  return assistance(player, id)
end

function beasts.ACTION_MYTH_ADD_ASSIST_REQ(player)
  local count = (player.entity.myth_assist_count or 0) + 1
  local item, price = tables.global_params[1177].value:match(count .. ":(%d+),(%d+)")
  if not item then refuse(NOT_MORE) end
  spend(player, tonumber(item), tonumber(price))
  player.entity.myth_assist_count = count
end

-- The pieces by their cells.
function beasts.ACTION_MYTH_EQUIP_CAST_REQ(player, pieces)
  local level, count = nil, 0
  for cell, itemId in pairs(pieces) do
    local piece = bags.cells(player, BAG)[cell]
    if not piece or piece.item_id ~= itemId then refuse(NOT_YOURS) end
    local ofPiece = tables.mith_animals_equip[itemId].level
    if ofPiece ~= (level or ofPiece) then refuse(FOUR_PIECES) end
    level, count = ofPiece, count + 1
  end
  if count ~= CAST then refuse(FOUR_PIECES) end
  local product = 13000 + 10 * (level + 1) + 1
  if not tables.mith_animals_equip[product] then refuse(TOP_LEVEL) end
  local cost, price = tables.global_params[1225].value:match(level .. ":(%d+),(%d+)")
  if cost then spend(player, tonumber(cost), tonumber(price)) end
  for cell in pairs(pieces) do bags.put(player, BAG, cell, nil) end
  bags.put(player, BAG, freeCell(player), { item_id = product, item_cnt = 1 })
end

-- For journeys: a piece of this level for each part, `times` over.
function command.beastGear(player, level, times)
  for _ = 1, times or 1 do
    for part = 1, PARTS do bags.put(player, BAG, freeCell(player), { item_id = 13000 + 10 * level + part, item_cnt = 1 }) end
  end
end
