return {
  { id = 1, name = 45026, level = 1, second_map = { 1, 2 }, reward = { 4516 }, world_level = { 9999 } },
  { id = 2, name = 45027, level = 2, second_map = { 3, 4 }, reward = { 4513 }, world_level = { 9999 } },
}
