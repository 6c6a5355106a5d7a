-- The packs at the refresh points of the fields, and the lines of a field. A pack comes out when somebody draws near.

local mission = actions("mission_action_req", "OnMissionResp")

local lineCount, near = 3, 14
local packs = { [2] = { kind = 101, size = 3, loot = { 101 } }, [3] = { kind = 102, size = 2, loot = { 101, 102 } } } -- by refresh point

function on.move(player, moved)
  if moved ~= player.entity then return end
  for id, pack in pairs(packs) do
    local point = tables.fieldcopy_refresh_monster[id]
    local map, x, y = tables.instance[point.inst_id].map_ids[1], point.position[1] / 100, point.position[2] / 100
    if not pack.isOut and moved.map == map and moved:distance { x = x, y = y } < near then
      pack.isOut = true
      for i = 1, pack.size do
        local angle = 2 * math.pi * i / pack.size
        settleMonster(pack.kind, map, x + 2 * math.cos(angle), y + 2 * math.sin(angle), { loot = pack.loot })
      end
    end
  end
end

function mission.ACTION_MISSION_GET_LINSE_STATE(_, instanceId)
  local lines = {}
  for line = 1, lineCount do lines[line] = { line_num = line, state = 0 } end
  return PbMapLinesState { mission_id = instanceId, lines_state = lines }
end

-- On the line where he stands already nothing loads.
function mission.ACTION_MISSION_SWITCH_TO_LINE(player, _, line, x, y)
  line = math.min(math.max(line, 1), lineCount)
  if line ~= player.line then player:enter(player.entity.map, x / 100, y / 100, line) end
  return false
end
