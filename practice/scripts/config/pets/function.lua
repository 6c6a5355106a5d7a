return {
  { id = 38, name = 52007, panel = 19, icon = 5210, location = 1, sequence = 15, condition = { { 1 }, { 5 } } },  -- pet and ride
  { id = 39, name = 52007, em = 38, tab = 0, panel = 19, icon = 5210, condition = { { 1 }, { 5 } } },
  { id = 40, name = 52008, em = 38, tab = 1, panel = 19, icon = 5211, condition = { { 1 }, { 5 } } },
  { id = 171, name = 52034, em = 170, tab = 4, list = 1, panel = 790, icon = 5221, condition = { { 1 }, { 5 } } },
}
