return {
  { id = 1, subtype = { 1, 2 }, rune_id = { { 1, 2 }, { { 10001, 10004 }, { 10002 } } }, name = { 459021, 459022 } },
  { id = 2, subtype = { 3 }, rune_id = { { 3 }, { { 10003 } } }, name = { 459023 }, unlock_tower_level = 4 },
}
