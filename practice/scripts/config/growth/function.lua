return {
  { id = 3101, name = 53301, panel = 16, icon = 5311 },  -- the runes
  { id = 3102, name = 53301, em = 170, tab = 7, list = 1, panel = -2, icon = 5311, args = { "3101" } },
  { id = 31, name = 53302, em = 3101, tab = 0, panel = 16, icon = 5311 },
  { id = 32, name = 53303, em = 3101, tab = 1, panel = 16, icon = 5315 },
  { id = 33, name = 53304, em = 3101, tab = 2, panel = 16, icon = 5302 },
  { id = 200, name = 53305, em = 1, tab = 3, panel = 40, icon = 5321 },  -- the seals, a tab of the bag
  { id = 2001, name = 53305, em = 170, tab = 8, list = 1, panel = -2, icon = 5321, args = { "200" } },
  { id = 172, name = 53306, em = 170, tab = 5, list = 1, panel = 450, icon = 5331 },
}
