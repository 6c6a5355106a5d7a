-- The cards that let a character fight on while his player is away, and the end of a buff whose box he has opened.

local mission = actions("mission_action_req", "OnMissionResp")
local AWAY_CARD, MINUTES = 1201, 120

function mission.ACTION_MISSION_SET_HANG_UP_FLAG() return false end  -- fighting by himself is his client's affair

function on.use(player, itemId, count)
  if itemId == AWAY_CARD then player.entity.hang_up_time = (player.entity.hang_up_time or 0) + count * MINUTES end
end

function on.buff_action_req(player, isAdded, id)
  if isAdded == 0 then removeBuff(player.entity, id) end
end

function command.hasBuff(player, id) return (player.entity.buffs or {})[id] ~= nil end
