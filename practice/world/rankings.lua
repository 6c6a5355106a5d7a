-- The rankings: everybody in the game, by what the ranking is about. The server counts anew each minute.

local rankings = actions("rank_action_req", "OnRankResp")

local FIGHT_FORCE, LEVEL, EXPERIENCE, TOWER = 1, 2, 8, 9
local columns = { [FIGHT_FORCE] = "fight_force", [LEVEL] = "level", [EXPERIENCE] = "hangup_exp" }

-- What heroes gain while their players are away counts for a week.
function on.newDay(player, lastDay)
  if isNewWeek(lastDay) then player.entity.hangup_exp = 0 end
end

local function valueOf(character, type)
  if type == TOWER then return floorOfTower(character) end
  return character.values[columns[type] or "fight_force"] or 0
end

-- Of two with the same value the stronger one is first.
local function isBefore(a, b, type)
  if valueOf(a, type) == valueOf(b, type) then type = FIGHT_FORCE end
  return valueOf(a, type) > valueOf(b, type)
end

local function ranked(type)
  local all = {}
  for i, one in ipairs(everybody()) do all[i] = one.character end
  table.sort(all, function(a, b) return isBefore(a, b, type) end)
  return all
end

function rankings.ACTION_GET_TNE_MIN_RANK_LIST(_, type)
  local rows = {}
  for i, character in ipairs(ranked(type)) do
    rows[i] = card("PbRankAvatarInfo", character, { rank = i, mission_zhuxian_lv = floorOfTower(character) })
  end
  return PbRankInfoList { type = type, avatars_info = rows }
end

local function placeOf(player, type)
  local place = 0
  for i, character in ipairs(ranked(type)) do
    if character == player.character then place = i end
  end
  return PbRankInfo { type = type, ranking = place, last_update_time = now() // 60 * 60,
                      ranking_value = valueOf(player.character, type) }
end
rankings.ACTION_GET_TNE_MIN_RANKING = placeOf

-- In a season the client asks by another number, and hears only of the usual one.
function rankings.ACTION_GET_SEASON_SELF_RANK(player, type)
  rankings.tell(player, "ACTION_GET_TNE_MIN_RANKING", placeOf(player, type))
  return false
end
