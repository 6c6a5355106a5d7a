return {
  { id = 1, inst_id = 1, position = { 120, -660 }, name = 5401, des_open = 5403, des_lock = 5403 },
  { id = 2, inst_id = 4, position = { 380, -250 }, name = 5402, des_open = 5403, des_lock = 5404 },
}
