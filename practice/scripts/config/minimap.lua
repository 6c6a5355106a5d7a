return {
  { id = 1, spacename = "meadow", icon = "meadow", left_bottom_pos = { 0, 0 }, right_top_pos = { 64, 64 } },
  { id = 2, spacename = "heath", icon = "heath", left_bottom_pos = { 0, 0 }, right_top_pos = { 48, 48 } },
  { id = 3, spacename = "cave", icon = "cave", left_bottom_pos = { -6, -2 }, right_top_pos = { 38, 42 } },
  { id = 4, spacename = "den", icon = "den", left_bottom_pos = { -14, -2 }, right_top_pos = { 34, 46 } },
  { id = 5, spacename = "guardian", icon = "den", left_bottom_pos = { -14, -2 }, right_top_pos = { 34, 46 } },
  { id = 6, spacename = "track", icon = "track", left_bottom_pos = { -55, 0 }, right_top_pos = { 75, 130 } },
}
