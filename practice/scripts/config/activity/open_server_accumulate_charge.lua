return {
  { id = 1, diamond_value = 60, reward = { 4511 }, fx = { 1 }, world_level = { 9999 } },
  { id = 2, diamond_value = 600, reward = { 4513 }, fx = { 1 }, world_level = { 9999 } },
}
