return {
  { id = 1, spacename = "meadow", icon = "meadow", left_bottom_pos = { 0, 0 }, right_top_pos = { 64, 64 } },
  { id = 2, spacename = "heath", icon = "heath", left_bottom_pos = { 0, 0 }, right_top_pos = { 48, 48 } },
  { id = 3, spacename = "cave", icon = "cave", left_bottom_pos = { -2, -2 }, right_top_pos = { 42, 42 } },
  { id = 4, spacename = "den", icon = "den", left_bottom_pos = { -9.5, -2 }, right_top_pos = { 38.5, 46 } },
  { id = 8, spacename = "denOfTeams", icon = "den", left_bottom_pos = { -9.5, -2 }, right_top_pos = { 38.5, 46 } },
  { id = 7, spacename = "bottom", icon = "den", left_bottom_pos = { -9.5, -2 }, right_top_pos = { 38.5, 46 } },
  { id = 9, spacename = "bottomOfTeams", icon = "den", left_bottom_pos = { -9.5, -2 }, right_top_pos = { 38.5, 46 } },
  { id = 5, spacename = "guardian", icon = "den", left_bottom_pos = { -9.5, -2 }, right_top_pos = { 38.5, 46 } },
  { id = 10, spacename = "guardianOfTeams", icon = "den", left_bottom_pos = { -9.5, -2 }, right_top_pos = { 38.5, 46 } },
  { id = 6, spacename = "track", icon = "track", left_bottom_pos = { -42.5, 0 }, right_top_pos = { 87.5, 130 } },
}
