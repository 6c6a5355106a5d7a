return {
  { id = 45, name = 51001, panel = 7, icon = 5135 },  -- the character sheet, which the portrait opens
  { id = 46, name = 51001, em = 45, tab = 0, panel = 7, icon = 5135 },
  { id = 47, name = 51002, em = 45, tab = 1, panel = 7, icon = 5130 },
  { id = 48, name = 51003, em = 45, tab = 2, panel = 7, icon = 5132 },
  { id = 49, name = 51004, em = 45, tab = 3, panel = 7, icon = 5133 },
  { id = 65, name = 51005, em = 45, tab = 4, panel = 7, icon = 5134 },
  { id = 50, name = 51006, panel = 9, icon = 5131 },  -- the shapes of that equipment
  { id = 55, name = 51002, em = 50, tab = 0, panel = 9, icon = 5130 },
  { id = 56, name = 51003, em = 50, tab = 1, panel = 9, icon = 5132 },
  { id = 57, name = 51004, em = 50, tab = 2, panel = 9, icon = 5133 },
  { id = 63, name = 51005, em = 50, tab = 3, panel = 9, icon = 5134 },
  { id = 51, name = 51007, panel = 10, icon = 634 },  -- the wardrobe
  { id = 58, name = 51010, em = 51, tab = 0, panel = 10, icon = 634 },
  { id = 59, name = 51011, em = 51, tab = 1, panel = 10, icon = 631 },
  { id = 60, name = 51012, em = 51, tab = 2, panel = 10, icon = 5134 },
  { id = 61, name = 51013, em = 51, tab = 3, panel = 10, icon = 5151 },
  { id = 62, name = 51014, em = 51, tab = 4, panel = 10, icon = 5152 },
  { id = 64, name = 51015, em = 51, tab = 5, panel = 10, icon = 5153 },
  { id = 52, name = 51008, panel = 8, icon = 5141 },
  { id = 111, name = 51009, panel = 750, icon = 5 },
}
