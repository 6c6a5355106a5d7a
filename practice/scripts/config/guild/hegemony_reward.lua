return {
  { id = 1, winning_streak_reward = 4002, defend_lose_reward = 4002, leader_reward = 4002, alliance_crew_reward = 4001 },
  { id = 2, winning_streak_reward = 4002, defend_lose_reward = 4002, leader_reward = 4002, alliance_crew_reward = 4001 },
  { id = 3, winning_streak_reward = 4002, defend_lose_reward = 4002, leader_reward = 4002, alliance_crew_reward = 4001 },
}
