-- What a place in a guild's fight brings, as the panel "Rewards by place" lists it. It comes by a letter, to who has left
-- the game when he is back.
--   sendPrize(dbid, place, "pvp_score_reward", instanceId)   for the places of players; pvp_rank_reward: of guilds

local letters = { pvp_score_reward = 7, pvp_rank_reward = 8 }  -- rows of sys_mail

local function rewardFor(place, list, instanceId)
  for _, row in pairs(tables[list]) do
    local places = row.score_rank or { row.ranking }
    if row.instance_id == instanceId and place >= places[1] and place <= places[#places] then return row.reward end
  end
end

local function deliver(player)
  for _, prize in ipairs(player:saved("fightPrizes")) do
    local items = {}
    for _, gain in ipairs(rewardOf(player.character, prize.reward)) do items[gain.item_id] = gain.item_cnt end
    writeLetter(player, letters[prize.list], tostring(prize.place), items)
  end
  player.character.fightPrizes = nil
end
on.play = deliver

function sendPrize(dbid, place, list, instanceId)
  local reward, player, character = rewardFor(place, list, instanceId), person(dbid), known(dbid)
  if not reward then return end
  character.fightPrizes = character.fightPrizes or {}
  table.insert(character.fightPrizes, { list = list, place = place, reward = reward })
  if player and player.session then deliver(player) end
end
