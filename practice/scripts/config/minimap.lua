return {
  { id = 1, spacename = "meadow", icon = "meadow", left_bottom_pos = { 0, 0 }, right_top_pos = { 64, 64 } },
  { id = 2, spacename = "heath", icon = "heath", left_bottom_pos = { 0, 0 }, right_top_pos = { 48, 48 } },
}
