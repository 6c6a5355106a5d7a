return {
  { id = 1, name = 5001, body_radius = 50, default_cloth = 101, default_weapon = 111, level_up_voices = { 2 } },
  { id = 2, name = 5002, body_radius = 50, default_cloth = 201, default_weapon = 211, level_up_voices = { 2 } },
  { id = 3, name = 5103, body_radius = 50, default_cloth = 301, default_weapon = 311, level_up_voices = { 2 } },
}
