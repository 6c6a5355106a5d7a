-- The handbook: a character keeps the levels of his cards and of his combinations, by id.

local handbook = actions("handbook_req", "OnHandbookResp")

local NOT_FOR_THAT, LEVEL_TOO_LOW, HIGHEST = 2705, 2704, 39412

local function cards(player) return player:saved("cards") end
local function combinations(player) return player:saved("combinations") end

function on.brings(character, sum)
  for id, level in pairs(character.cards or {}) do addEffect(sum, at(tables.handbook_cards[id].attri, level)) end
  for id, level in pairs(character.combinations or {}) do addEffect(sum, at(tables.handbook_combine[id].attri, level)) end
end

function handbook.ACTION_HANDBOOK_QUERY_INFO(player)
  local all = { cards = {}, combines = {} }
  for id, level in pairs(cards(player)) do table.insert(all.cards, { card_id = id, level = level }) end
  for id, level in pairs(combinations(player)) do table.insert(all.combines, { combine_id = id, level = level }) end
  return PbHandbookList(all)
end

local function raiseCard(player, id)
  local row, level = tables.handbook_cards[id] or refuse(NOT_FOR_THAT), (cards(player)[id] or 0) + 1
  if player.entity.level < row.active_level then refuse(LEVEL_TOO_LOW) end
  spend(player, row.item, row.star_cost[2][level] or refuse(HIGHEST))
  cards(player)[id] = level
  return PbHandbookInfo { card_id = id, level = level }
end
handbook.ACTION_HANDBOOK_ACTIVE, handbook.ACTION_HANDBOOK_STAR_UP = raiseCard, raiseCard

local function canAdd(player, row)
  return not cards(player)[row.id] and player.entity.level >= row.active_level and owned(player, row.item) >= row.star_cost[2][1]
end

stepsBehind = stepsBehind or {}
stepsBehind[actionId "ACTION_HANDBOOK_ACTIVE"] = function(player)
  for _, row in pairs(tables.handbook_cards) do
    if canAdd(player, row) then return false end
  end
  return next(cards(player)) ~= nil
end

local function raiseCombination(player, id)
  local row, level = tables.handbook_combine[id] or refuse(NOT_FOR_THAT), (combinations(player)[id] or 0) + 1
  for _, card in ipairs(row.active_condition) do
    if (cards(player)[card] or 0) < (row.upgrade_condition[level] or math.huge) then refuse(NOT_FOR_THAT) end
  end
  combinations(player)[id] = level
  return PbHandbookCombineInfo { combine_id = id, level = level }
end
handbook.ACTION_HANDBOOK_COMBINE_ACTIVE, handbook.ACTION_HANDBOOK_COMBINE_STAR_UP = raiseCombination, raiseCombination

-- A card item for one of a lower level.
function handbook.ACTION_HANDBOOK_EXCHANGE(player, id, level)
  local row = tables.handbook_cards[id] or refuse(NOT_FOR_THAT)
  for _, other in pairs(tables.handbook_cards) do
    if other.active_level == level and level < row.active_level then
      spend(player, row.item, 1)
      give(player, other.item, 1)
      return
    end
  end
  refuse(NOT_FOR_THAT)
end
