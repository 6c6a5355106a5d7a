return {
  { id = 75, name = 17861, panel = 700, icon = 5515, location = 2, sequence = 30 },  -- the boss hunt and its kinds
  { id = 76, name = 17862, em = 75, tab = 1, panel = 700, descrip = 17867, icon = 5515 },
  { id = 202, name = 17866, em = 75, tab = 2, panel = 709, descrip = 17873, icon = 5518, condition = { { 1 }, { 1 } } },  -- closes with the last boss
  { id = 77, name = 17863, em = 75, tab = 3, panel = 701, descrip = 17868, icon = 5551, condition = { { 1 }, { 12 } } },
  { id = 78, name = 17864, em = 75, tab = 4, panel = 702, descrip = 17870, icon = 5552, condition = { { 1 }, { 15 } } },
  { id = 1730, name = 34080, em = 170, tab = 6, list = 1, panel = 800, icon = 5515 },  -- the beasts' island
  { id = 79, name = 17865, em = 75, tab = 5, panel = 703, descrip = 17867, icon = 5553, condition = { { 1 }, { 18 } } },
  { id = 226, name = 17877, em = 75, tab = 6, panel = 820, descrip = 17880, icon = 5331, condition = { { 1 }, { 20 } } },  -- what artifacts take
}
