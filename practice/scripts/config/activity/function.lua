return {
  { id = 177, name = 45001, em = 5503, tab = 5, list = 1, panel = 730, icon = 45001 },  -- in the list of more features
  -- The games drop down as a list of their own, and so do the activities of a new server. What a beginner can neither
  -- win nor pay for opens at level 10.
  { id = 4500, name = 45050, location = 3, sequence = 80, icon = 45002 },
  { id = 227, name = 45007, em = 4500, tab = 1, list = 1, panel = 807, icon = 45002 },
  { id = 238, name = 45008, em = 4500, tab = 2, list = 1, panel = 745, icon = 45003 },
  { id = 166, name = 45009, em = 4500, tab = 3, list = 1, panel = 728, icon = 45004 },
  { id = 203, name = 45051, em = 4500, tab = 4, list = 1, panel = 804, icon = 45007 },
  { id = 190, name = 45107, em = 4500, tab = 5, list = 1, panel = 744, icon = 2706 },
  { id = 244, name = 45108, em = 4500, tab = 6, list = 1, panel = 746, icon = 46002, condition = { { 1 }, { 10 } } },
  { id = 4502, name = 45109, em = 4500, tab = 7, list = 1, panel = 817, icon = 2702 },
  { id = 5573, name = 55206, em = 4500, tab = 8, list = 1, panel = 2982, icon = 5512 },  -- the runner
  { id = 4503, name = 57511, location = 4, sequence = 50, icon = 45019, activities_id = 16 },  -- the wreck, while it is open
  { id = 4501, name = 45100, location = 3, sequence = 70, icon = 2707 },
  { id = 176, name = 45120, em = 4501, tab = 1, list = 1, panel = 729, icon = 45001 },
  { id = 35, name = 45116, em = 4501, tab = 2, list = 1, panel = 721, icon = 2706 },
  { id = 36, name = 45131, em = 4501, tab = 3, list = 1, panel = 722, icon = 2708, condition = { { 1 }, { 10 } } },
  { id = 37, name = 45119, em = 4501, tab = 4, list = 1, panel = 723, icon = 2707 },
  { id = 162, name = 45110, em = 4501, tab = 5, list = 1, panel = 727, icon = 2702 },
  { id = 161, name = 45112, em = 98, tab = 5, panel = 726, icon = 2706 },  -- among the pages of topping up
}
