return {
  { id = 2, name = 8110, panel = 662, icon = 8211, location = 1, sequence = 35 },
  { id = 4, name = 8111, em = 2, tab = 1, panel = 662, icon = 8211 },
  { id = 6, name = 8112, em = 2, tab = 2, panel = 661, icon = 8212 },
  { id = 19, name = 8022 },  -- presents
  { id = 20, name = 8006 },  -- looking for friends
}
