return {
  { id = 1, name = 45022, icon = 45011, cost = { { 4502 }, { 1 } }, reward = { 4515 }, world_level = { 9999 } },
  { id = 2, name = 45023, icon = 45012, cost = { { 4502 }, { 2 } }, reward = { 4515 }, world_level = { 9999 }, fx = { 1 } },
  { id = 3, name = 45024, icon = 45013, cost = { { 4502 }, { 3 } }, reward = { 4513 }, world_level = { 9999 } },
  { id = 4, name = 45025, icon = 45014, cost = { { 4502 }, { 4 } }, reward = { 4513 }, world_level = { 9999 }, fx = { 1, 3 } },
}
