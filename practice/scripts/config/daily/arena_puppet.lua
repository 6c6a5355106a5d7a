-- Opponents of the arena who are nobody's characters.
return {
  { id = 1, name = 53161, fashion_id = 101, weapon_id = 111, wing_id = 0 },
  { id = 2, name = 53162, fashion_id = 101, weapon_id = 111, wing_id = 1 },
  { id = 3, name = 53163, fashion_id = 301, weapon_id = 311, wing_id = 0 },
}
