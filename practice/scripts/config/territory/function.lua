return {
  { id = 191, name = 94001, icon = 94005 },  -- the territories of guilds, and their pages
  { id = 1910, name = 94001, em = 5503, tab = 9, list = 1, panel = -2, icon = 94005, args = { "191" } },
  { id = 192, name = 94002, em = 191, tab = 1, panel = 381, icon = 40003 },
  { id = 193, name = 94003, em = 191, tab = 2, panel = 382, icon = 5515 },
  { id = 194, name = 94004, em = 191, tab = 3, panel = 383, icon = 2706 },
  { id = 195, name = 94005, em = 191, tab = 4, panel = 384, icon = 5518 },
  { id = 204, name = 94006, em = 191, tab = 5, panel = 390, icon = 5521 },
  { id = 196, name = 94007, em = 193, tab = 1, panel = 385, icon = 94101, icon_selected = 94151 },  -- the strip of the bosses
  { id = 197, name = 94011, em = 193, tab = 2, panel = 386, args = { "1" }, icon = 94102, icon_selected = 94152 },
  { id = 198, name = 94012, em = 193, tab = 3, panel = 386, args = { "2" }, icon = 94103, icon_selected = 94153 },
  { id = 199, name = 94013, em = 193, tab = 4, panel = 386, args = { "3" }, icon = 94104, icon_selected = 94154 },
  { id = 173, name = 94021, icon = 94006 },  -- those that servers fight for
  { id = 1740, name = 94021, em = 5503, tab = 10, list = 1, panel = -2, icon = 94006, args = { "173" } },
  { id = 210, name = 94003, em = 173, tab = 1, panel = 391, icon = 5515 },
  { id = 229, name = 94006, em = 173, tab = 2, panel = 394, icon = 5521 },
  { id = 211, name = 94022, em = 210, tab = 1, panel = 392, icon = 94105, icon_selected = 94155 },
  { id = 212, name = 94031, em = 210, tab = 2, panel = 393, args = { "11" }, icon = 94106, icon_selected = 94156 },
  { id = 213, name = 94032, em = 210, tab = 3, panel = 393, args = { "12" }, icon = 94107, icon_selected = 94157 },
  { id = 214, name = 94033, em = 210, tab = 4, panel = 393, args = { "13" }, icon = 94108, icon_selected = 94158 },
  { id = 215, name = 94034, em = 210, tab = 5, panel = 393, args = { "14" }, icon = 94109, icon_selected = 94159 },
  { id = 220, name = 94035, em = 210, tab = 6, panel = 393, args = { "21" }, icon = 94110, icon_selected = 94160 },
  { id = 221, name = 94036, em = 210, tab = 7, panel = 393, args = { "22" }, icon = 94111, icon_selected = 94161 },
  { id = 224, name = 94037, em = 210, tab = 8, panel = 393, args = { "31" }, icon = 94112, icon_selected = 94162 },
}
