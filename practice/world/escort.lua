-- The escort: four qualities, each a while on the road.

local escort = actions("escort_req", "EscortResp")

local escortsADay, duration = 2, 10  -- seconds
local NONE_LEFT, TOO_POOR = 5403, 5404

local function leftOf(player) return player:saved("escort").left or escortsADay end

function escort.ACTION_ESCORT_BASE_REQ(player) return PbEscortBaseInfo { remainder_num = leftOf(player), escort_status = 1 } end

function escort.ACTION_ESCORT_PROCESS_REQ(player, quality)
  local cost = tables.escort_quality[quality]
  if leftOf(player) < 1 then refuse(NONE_LEFT) end
  if cost then spend(player, cost.item, cost.item_num) end
  player:saved("escort").left = leftOf(player) - 1
  after(duration, function()
    giveReward(player, tables.escort[1]["reward" .. quality + 1])
    escort.tell(player, "ACTION_ESCORT_ACCOMPLISH_RESP",
                PbEscortAccomplishInfo { remainder_num = leftOf(player), escort_type = quality, escort_status = 1 })
  end)
  return PbEscortProcessInfo { escort_type = quality, remainder_time = math.floor(now()) + duration }
end
