-- The vocation: its first levels come by tasks (quests.lua), the senior ones by stars, and a scroll changes it for another.

local vocations = actions("vocation_change_req", "VocationChangeResp")

local REBIRTH_SCROLL = 557
local NOT_ENOUGH, NOT_FOR_THAT, LEVEL_TOO_LOW, MARRIED = 2703, 2705, 2704, 31202

function on.brings(character, sum)
  local vocation, level = character.values.vocation, character.values.vocation_level or 1
  local row = vocation and tables.vocation_level[10 * (level - 1) + vocation]
  addEffect(sum, row and row.effect_id)
  for _, stars in pairs(character.stars or {}) do
    for _, id in ipairs(stars) do addEffect(sum, tables.senior_vocation_change[id].effect) end
  end
end

function vocations.ACTION_VOCATION_CHANGE_MASTER_ROLE_REQ(player, vocation)
  local row = tables.create_player[vocation] or refuse(NOT_FOR_THAT)
  if coupleOf(player.character.dbid) then refuse(MARRIED) end
  spend(player, REBIRTH_SCROLL, 1)
  player.entity.vocation = vocation
  putOn(player, row.cloth[1])
  putOn(player, row.weapon)
end

local function starsOf(player, level)
  local stars = player:saved("stars")
  stars[level] = stars[level] or {}
  return stars[level]
end

local function state(player, level)
  return PbSeniorVocationChange { vocation_level = level, star_id_list = starsOf(player, level) }
end
vocations.ACTION_VOCATION_SENIOR_CHANGE_INFO_REQ = state

-- In their order; for its stones, or for experience.
function vocations.ACTION_VOCATION_SENIOR_CHANGE_LIGHTEN_REQ(player, level, id)
  local row, lit = tables.senior_vocation_change[id] or refuse(NOT_FOR_THAT), starsOf(player, level)
  if row.type ~= level or row.order ~= #lit + 1 then refuse(NOT_FOR_THAT) end
  local stone, count, exp = row.item[1][1], row.item[2][1], player.entity.exp or 0
  if owned(player, stone) >= count then
    spend(player, stone, count)
  elseif exp >= row.exp then
    player.entity.exp = exp - row.exp
  else
    refuse(NOT_ENOUGH)
  end
  table.insert(lit, id)
  return state(player, level)
end

function vocations.ACTION_VOCATION_SENIOR_CHANGE_ACCOMPLISH_REQ(player, level)
  local lit = #starsOf(player, level)
  for _, row in pairs(tables.senior_vocation_change) do
    if row.type == level then lit = lit - 1 end
  end
  if lit < 0 then refuse(NOT_FOR_THAT) end
  if player.entity.level < tables.vocation_change[level].complete_level_need then refuse(LEVEL_TOO_LOW) end
  player.entity.vocation_level = math.max(player.entity.vocation_level or 1, level)
end
