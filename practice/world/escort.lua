-- The escort: four qualities, each a while on the road. It goes on while the player is away: he is rewarded when he is
-- back.

local escort = actions("escort_req", "EscortResp")

local escortsADay, duration, untilGreeted = 2, 10, 3  -- seconds
local NONE_LEFT, ON_THE_ROAD = 5403, 5405

local function stateOf(player)
  local state = player:saved("escort")
  state.left = state.left or escortsADay
  return state
end

function escort.ACTION_ESCORT_BASE_REQ(player)
  return PbEscortBaseInfo { remainder_num = stateOf(player).left, escort_status = 1 }
end

local function arriveIn(player, seconds)
  player.entity:after(seconds, function()
    local state = stateOf(player)
    local quality = state.quality
    state.quality = nil
    giveReward(player, tables.escort[1]["reward" .. quality + 1])
    escort.tell(player, "ACTION_ESCORT_ACCOMPLISH_RESP",
                PbEscortAccomplishInfo { remainder_num = state.left, escort_type = quality, escort_status = 1 })
  end)
end

function escort.ACTION_ESCORT_PROCESS_REQ(player, quality)
  local state, cost = stateOf(player), tables.escort_quality[quality]
  if state.quality then refuse(ON_THE_ROAD) end
  if state.left < 1 then refuse(NONE_LEFT) end
  if cost then spendOrBuy(player, cost.item, cost.item_num) end
  state.left, state.quality, state.due = state.left - 1, quality, math.floor(now()) + duration
  arriveIn(player, duration)
  return PbEscortProcessInfo { escort_type = quality, remainder_time = state.due }
end

function on.play(player)
  local state = stateOf(player)
  if state.quality then arriveIn(player, math.max(math.min(state.due - now(), duration), untilGreeted)) end
end

function on.newDay(player) stateOf(player).left = escortsADay end
