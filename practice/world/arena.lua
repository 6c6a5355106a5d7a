-- The arena: a ladder of puppets, on which the player climbs.

local arena = actions("arena_req", "OnArenaResp")

local challengesADay, forSaleADay, lowest = 5, 3, 50
local DIAMOND, TOO_POOR, NONE_LEFT = 2, 5404, 5403

local function stateOf(player)
  local state = player:saved("arena")
  state.place, state.left, state.forSale = state.place or lowest, state.left or challengesADay, state.forSale or forSaleADay
  return state
end

function on.newDay(player)
  local state = stateOf(player)
  state.left, state.forSale = math.max(state.left, challengesADay), forSaleADay
end

-- Four of those above him; at the top, those below.
local function opponentsOf(player)
  local state, all = stateOf(player), {}
  for i = 1, 4 do
    local place = state.place > 4 and state.place - i * math.max(1, state.place // 10) or state.place + i
    all[i] = { ranking = place, mode_id = (place - 1) % 3 + 1, [90] = 200 + 9000 // (place + 1) }
  end
  return all
end

function arena.ACTION_ARENA_RANK_REQ(player)
  local state = stateOf(player)
  return PbArenaInfoResp { times = state.left, ranking = state.place, buy_times = state.forSale, rank_info = opponentsOf(player) }
end
function arena.ACTION_ARENA_RANK_FRESH_REQ(player)
  return PbArenaFreshResp { ranking = stateOf(player).place, rank_info = opponentsOf(player) }
end

function arena.ACTION_ARENA_CHALLENGE_REQ(player, place)
  local state = stateOf(player)
  if state.left < 1 then refuse(NONE_LEFT) end
  local old = state.place
  state.left, state.place = state.left - 1, math.min(old, place)
  give(player, 1, 100)
  return PbArenaChallengeResp { is_win = 1, old_ranking = old, ranking = state.place, reward = { { item_id = 1, item_cnt = 100 } } }
end

function arena.ACTION_ARENA_BUY_TIMES_REQ(player, count)
  local state, price = stateOf(player), count * 20
  if count > state.forSale then refuse(NONE_LEFT) end
  if (player.entity.money_diamond or 0) < price then refuse(TOO_POOR) end
  give(player, DIAMOND, -price)
  state.left, state.forSale = state.left + count, state.forSale - count
  return PbArenaBuyTimesResp { times = state.left, buy_times = state.forSale }
end
