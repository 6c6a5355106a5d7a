return {
  { id = 1, rune_id = { { 1 }, { { 10001 } } }, unlock_tower_level = 3 },
  { id = 2, rune_id = { { 1 }, { { 10001 } } }, unlock_tower_level = 4 },
}
