return {
  -- The festival and what belongs to it, in the row of the activities.
  { id = 177, name = 45001, panel = 730, location = 4, sequence = 40, icon = 45001 },
  { id = 227, name = 45007, panel = 807, location = 4, sequence = 41, icon = 45002 },
  { id = 238, name = 45008, panel = 745, location = 4, sequence = 42, icon = 45003 },
  { id = 166, name = 45009, panel = 728, location = 4, sequence = 43, icon = 45004 },
}
