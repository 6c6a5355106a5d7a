return {
  { id = 170, name = 51101, location = 2, sequence = 50, icon = 5510 },  -- growth, a group
  { id = 147, name = 51104, em = 170, tab = 1, list = 1, panel = 87, icon = 5163, condition = { { 1 }, { 4 } } },  -- its first task
  { id = 1471, name = 51105, em = 147, tab = 1, panel = 87 },  -- by the vocation level that it starts from
  { id = 1472, name = 51106, em = 147, tab = 2, panel = 87 },
  { id = 1473, name = 51107, em = 147, tab = 3, panel = 94 },
  { id = 1474, name = 51108, em = 147, tab = 4, panel = 94 },
  { id = 239, name = 51102, em = 170, tab = 2, list = 1, panel = 123, icon = 5505 },
  { id = 112, name = 51103, em = 170, tab = 3, list = 1, panel = 752, icon = 5511 },
}
