return {
  { id = 1, slot_pos = 1, unlock_tower_level = 2 },
  { id = 2, slot_pos = 2, unlock_tower_level = 4 },
}
