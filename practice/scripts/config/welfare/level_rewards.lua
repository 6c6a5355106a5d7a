return {
  { id = 1, event = 4601, rewards = 4603 },
  { id = 2, event = 4602, rewards = 4604, total_num = 100 },
  { id = 3, event = 4603, rewards = 4604 },
  -- Those of a season.
  { id = 4, event = 4601, rewards = 4603, season = 1 },
  { id = 5, event = 4602, rewards = 4604, season = 1 },
}
