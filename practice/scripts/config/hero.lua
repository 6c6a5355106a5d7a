return {
  { id = 1, name = 5001, body_radius = 50, default_cloth = 101, default_weapon = 111 },
  { id = 2, name = 5002, body_radius = 50, default_cloth = 201, default_weapon = 211 },
  { id = 3, name = 5003, body_radius = 50, default_cloth = 301, default_weapon = 311 },
}
