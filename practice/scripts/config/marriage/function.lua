return {
  { id = 163, name = 42801, panel = 100, icon = 42801 },
  { id = 1630, name = 42801, em = 5503, tab = 8, list = 1, panel = -2, icon = 42801, args = { "163" } },
  { id = 164, name = 42802, em = 163, tab = 1, panel = 100, icon = 42802, condition = { { 1 }, { 1 } } },  -- its tabs
  { id = 168, name = 42803, em = 163, tab = 2, panel = 101, icon = 42803 },
  { id = 169, name = 42804, em = 163, tab = 3, panel = 102, icon = 42804 },
  { id = 165, name = 42805, em = 163, tab = 4, panel = 104, icon = 42805 },
  { id = 167, name = 42806, em = 163, tab = 5, panel = 103, icon = 42806 },
  { id = 175, name = 42807, panel = 109, location = 4, sequence = 40, icon = 42807, limit_conds = { { 3 }, { 1 } } },  -- while the party 1 is on
}
