return {
  { id = 1, slot_pos = 1, subtypes = { 1 } },
  { id = 2, slot_pos = 2, subtypes = { 2 } },
  { id = 3, slot_pos = 3, subtypes = { 1, 3 }, unlock_tower_level = 2 },
  { id = 4, slot_pos = 4, subtypes = { 0 }, unlock_tower_level = 4 },
}
