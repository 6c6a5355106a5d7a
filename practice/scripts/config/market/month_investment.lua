return {
  { id = 1, day = 0, rewards = 60, is_season = 0 },
  { id = 2, day = 1, rewards = 20, is_season = 0 },
  { id = 3, day = 2, rewards = 20, is_season = 0 },
}
