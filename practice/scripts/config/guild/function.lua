return {
  { id = 83, name = 40005, panel = 66, location = 1, sequence = 55, icon = 40003 },
  { id = 84, name = 40007, em = 83, tab = 1, panel = 66, icon = 40003 },  -- the tabs of the guild
  { id = 85, name = 40008, em = 83, tab = 2, panel = 67, icon = 2706 },
  { id = 86, name = 40009, em = 83, tab = 3, panel = 68, icon = 5502 },
  { id = 87, name = 40010, em = 83, tab = 4, panel = 69, icon = 5505 },
  { id = 88, name = 40006, panel = 65 },                                  -- without a guild
  { id = 106, name = 40011, em = 87, tab = 1, panel = 74 },               -- the tabs of the activities
  { id = 95, name = 40012, em = 87, tab = 2, panel = 72, args = { "4001" } },
  { id = 96, name = 40013, em = 87, tab = 3, panel = 76 },
  { id = 97, name = 40014, em = 87, tab = 4, panel = 77 },
}
