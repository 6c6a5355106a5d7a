return {
  -- In the list of more features.
  { id = 177, name = 45001, em = 5503, tab = 5, list = 1, panel = 730, icon = 45001 },
  { id = 227, name = 45007, em = 5503, tab = 3, list = 1, panel = 807, icon = 45002 },
  { id = 238, name = 45008, em = 5503, tab = 4, list = 1, panel = 745, icon = 45003 },
  { id = 166, name = 45009, em = 5503, tab = 20, list = 1, panel = 728, icon = 45004 },
}
