return {
  { id = 25, name = 47001, panel = 651, location = 2, sequence = 30, icon = 4701 },  -- the forge, its panels and their tabs
  { id = 107, name = 47002, em = 25, tab = 1, panel = 651, icon = 4701 },
  { id = 27, name = 47002, em = 107, tab = 1, panel = 651 },
  { id = 28, name = 47003, em = 107, tab = 2, panel = 651 },
  { id = 248, name = 47004, em = 107, tab = 3, panel = 651 },
  { id = 26, name = 47005, em = 25, tab = 2, panel = 650, icon = 4707 },
  { id = 29, name = 47006, em = 25, tab = 3, panel = 654, icon = 4705 },
  { id = 108, name = 47007, em = 29, tab = 1, panel = 654 },
  { id = 109, name = 47008, em = 29, tab = 2, panel = 654 },
  { id = 80, name = 47009, panel = 50, icon = 2703 },  -- the synthesis; `tab` 0: equipment
  { id = 8001, name = 47009, em = 170, tab = 9, list = 1, panel = -2, icon = 2703, args = { "80" } },
  { id = 82, name = 47010, em = 80, tab = 0, panel = 50, icon = 2708 },
  { id = 81, name = 47011, em = 80, tab = 1, panel = 50, icon = 2703 },
}
