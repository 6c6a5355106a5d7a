-- The arena: a ladder on which players climb. Nobody shares a place; where no player stands there is a puppet. Every
-- evening his place brings a prize.

local arena = actions("arena_req", "OnArenaResp")

local challengesADay, forSaleADay, lowest = 5, 3, 50
local BOUND_DIAMOND, NONE_LEFT = 3, 5403
local PRICE, PRIZES, NINE = 1038, 5, 21 * 3600  -- a global parameter, a row of sys_mail, a second of the day
local FORCE = 90  -- the number of the wide field

memory.ladder = memory.ladder or {}  -- dbids by place
local ladder = memory.ladder

local function firstFree(place, dbid)
  while ladder[place] and ladder[place] ~= dbid do place = place + 1 end
  ladder[place] = dbid
  return place
end

local function stateOf(player)
  local state = player:saved("arena")
  state.place = firstFree(state.place or lowest, player.character.dbid)
  state.left, state.forSale = state.left or challengesADay, state.forSale or forSaleADay
  return state
end

function on.newDay(player)
  local state = stateOf(player)
  state.left, state.forSale = math.max(state.left, challengesADay), forSaleADay
end

local function fighterAt(place)
  local fighter = ladder[place] and known(ladder[place])
  if not fighter then return { ranking = place, mode_id = (place - 1) % 3 + 1, [FORCE] = 200 + 9000 // (place + 1) } end
  local values = fighter.values
  return card("PbArenaInfo", fighter, { ranking = place, [FORCE] = values.fight_force, wing_id = values.wing_dress_id,
                                        cloth_force = values.cloth_dress_id, weapon_force = values.weapon_dress_id })
end

-- Of the eight nearest places above him every second one, and the others when he asks for others. Where fewer stand above
-- him, those below follow.
local function opponentsOf(player)
  local place, turn, all = stateOf(player).place, player.seesOthers and 1 or 0, {}
  local step, below = math.max(1, place // 16), place + 4 * turn
  for i = 1 + turn, 8, 2 do
    if i * step < place then table.insert(all, fighterAt(place - i * step)) end
  end
  if place == 2 then all[1] = fighterAt(1) end  -- there is no other above him
  while #all < 4 do
    below = below + 1
    table.insert(all, fighterAt(below))
  end
  return all
end

-- How many evenings at nine there have been.
local function evenings() return math.floor((now() + secondsEast - NINE) / 86400) end

local function prizeFor(place)
  for _, row in pairs(tables.arena_rank_reward) do
    if place >= row.ranking[1] and place <= row.ranking[2] then return row.reward end
  end
end

-- For each evening since his first look at the arena, also for those on which he was away.
local function sendPrizes(player)
  local state = stateOf(player)
  local due = evenings() - (state.evening or evenings())
  if due == 0 then return end
  state.evening = evenings()
  if due < 0 then return end  -- the clock was ahead
  local prize = prizeFor(state.place)
  if not prize then return end
  local items = {}
  for _, gain in ipairs(rewardOf(player.character, prize)) do items[gain.item_id] = gain.item_cnt * due end
  writeLetter(player, PRIZES, tostring(state.place), items)
end

function on.play(player) sendPrizes(player) end
function on.start()
  every(1, function()
    for _, player in ipairs(playing()) do sendPrizes(player) end
  end)
end

local function overviewOf(player)
  local state = stateOf(player)
  state.evening = state.evening or evenings()
  return PbArenaInfoResp { times = state.left, ranking = state.place, buy_times = state.forSale, rank_info = opponentsOf(player) }
end
arena.ACTION_ARENA_RANK_REQ = overviewOf
function arena.ACTION_ARENA_RANK_FRESH_REQ(player)
  player.seesOthers = not player.seesOthers
  return PbArenaFreshResp { ranking = stateOf(player).place, rank_info = opponentsOf(player) }
end

-- Whom he has beaten takes his place.
local function climb(player, place)
  local state, beaten = stateOf(player), ladder[place]
  if place >= state.place then return end
  ladder[state.place], ladder[place] = beaten, player.character.dbid
  if beaten then known(beaten).arena.place = state.place end
  state.place = place
  local loser = beaten and person(beaten)
  if loser then arena.tell(loser, "ACTION_ARENA_RANK_REQ", overviewOf(loser)) end
end

function arena.ACTION_ARENA_CHALLENGE_REQ(player, place)
  local state = stateOf(player)
  if state.left < 1 then refuse(NONE_LEFT) end
  local old = state.place
  state.left = state.left - 1
  climb(player, place)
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
