-- The arena: a ladder of puppets, on which the player climbs. Every evening his place brings a prize.

local arena = actions("arena_req", "OnArenaResp")

local challengesADay, forSaleADay, lowest = 5, 3, 50
local BOUND_DIAMOND, NONE_LEFT = 3, 5403
local PRICE, PRIZES, NINE = 1038, 5, 21 * 3600  -- a global parameter, a row of sys_mail, a second of the day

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

-- How many evenings at nine there have been.
local function evenings() return math.floor((now() + secondsEast - NINE) / 86400) end

local function prizeFor(place)
  for _, row in pairs(tables.arena_rank_reward) do
    if place >= row.ranking[1] and place <= row.ranking[2] then return tables.item_reward[row.reward] end
  end
end

-- For each evening since his first look at the arena, also for those on which he was away.
local function sendPrizes(player)
  local state = stateOf(player)
  local due = evenings() - (state.evening or evenings())
  local prize = due > 0 and prizeFor(state.place)
  if not prize then return end
  state.evening = evenings()
  local items = {}
  for i, itemId in ipairs(prize.item1) do items[itemId] = prize.item_value[i] * due end
  writeLetter(player, PRIZES, tostring(state.place), items)
end

function on.play(player) sendPrizes(player) end
function on.start()
  every(1, function()
    for _, player in ipairs(players()) do
      if player.character then sendPrizes(player) end
    end
  end)
end

function arena.ACTION_ARENA_RANK_REQ(player)
  local state = stateOf(player)
  state.evening = state.evening or evenings()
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
  local state = stateOf(player)
  if count < 1 or count > state.forSale then refuse(NONE_LEFT) end
  spend(player, BOUND_DIAMOND, count * tonumber(tables.global_params[PRICE].value))
  state.left, state.forSale = state.left + count, state.forSale - count
  return PbArenaBuyTimesResp { times = state.left, buy_times = state.forSale }
end
