-- By victories in a row: the prizes that the leader hands out, and what he and each member get at once.
local rows = {}
for wins = 1, 10 do
  local prizes = wins < 3 and 4011 or wins < 6 and 4012 or 4013
  rows[wins] = { id = wins, winning_streak_reward = prizes, defend_lose_reward = prizes, leader_reward = 4002,
                 alliance_crew_reward = 4001 }
end
return rows
