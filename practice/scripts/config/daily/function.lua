return {
  { id = 71, name = 53166, panel = 55, icon = 5516, location = 2, sequence = 25 },  -- the hall of the day's activities
  { id = 72, name = 53167, em = 71, tab = 1, panel = 55, args = { "1" }, icon = 5516 },
  { id = 73, name = 53168, em = 71, tab = 2, panel = 55, args = { "2" }, icon = 5519 },
  { id = 74, name = 53169, em = 71, tab = 3, panel = 55, args = { "3" }, icon = 5520 },
  { id = 103, name = 53164, panel = 743, icon = 5517 },
  { id = 1030, name = 53164, em = 5503, tab = 4, list = 1, panel = -2, icon = 5517, args = { "103" } },
  { id = 104, name = 53164, em = 103, tab = 1, panel = 743, icon = 5517 },
  { id = 92, name = 53165, panel = 24, icon = 5512 },
  { id = 920, name = 53165, em = 5503, tab = 5, list = 1, panel = -2, icon = 5512, args = { "92" } },
  { id = 119, name = 57390, panel = 61, icon = 5517 },  -- the leaderboards
  { id = 1190, name = 57390, em = 5503, tab = 3, list = 1, panel = -2, icon = 5517, args = { "119" } },
}
