return {
  -- The hall, its tabs, and the treasure hunt.
  { id = 22, name = 46001, em = 5503, tab = 6, list = 1, panel = 49, icon = 46001 },
  { id = 24, name = 46003, em = 22, tab = 1, panel = 711, icon = 46009, icon_selected = 46009 },
  { id = 23, name = 46002, em = 22, tab = 2, panel = 710, icon = 5513, icon_selected = 5513 },
  { id = 105, name = 46004, em = 22, tab = 3, panel = 712, icon = 46006, icon_selected = 46006 },
  { id = 160, name = 46006, em = 22, tab = 4, panel = 714, icon = 46007, icon_selected = 46007 },
  { id = 234, name = 46007, em = 22, tab = 5, panel = 716, icon = 46008, icon_selected = 46008 },
  { id = 113, name = 46005, em = 22, tab = 6, panel = 713, icon = 46011, icon_selected = 46011 },
  { id = 209, name = 46013, em = 22, tab = 7, panel = 715, icon = 46012, icon_selected = 46012 },
  { id = 114, name = 46008, location = 3, sequence = 90, icon = 46002 },
  { id = 115, name = 46009, em = 114, tab = 1, panel = 88, icon = 46002 },
}
