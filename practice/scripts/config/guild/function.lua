return {
  { id = 83, name = 54905, panel = 66, location = 1, sequence = 55, icon = 40003 },
  { id = 84, name = 54907, em = 83, tab = 1, panel = 66, icon = 40003 },  -- the tabs of the guild
  { id = 85, name = 54908, em = 83, tab = 2, panel = 67, icon = 2706 },
  { id = 86, name = 54909, em = 83, tab = 3, panel = 68, icon = 5502 },
  { id = 87, name = 54910, em = 83, tab = 4, panel = 69, icon = 5505 },
  { id = 88, name = 54906, panel = 65 },                                  -- without a guild
  { id = 106, name = 54911, em = 87, tab = 1, panel = 74 },               -- the tabs of the activities
  { id = 95, name = 54912, em = 87, tab = 2, panel = 72, args = { "4001" } },
  { id = 96, name = 54913, em = 87, tab = 3, panel = 76 },
  { id = 97, name = 54914, em = 87, tab = 4, panel = 77 },
}
