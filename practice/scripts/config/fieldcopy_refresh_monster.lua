return {
  { id = 1, name = 6021, position = { 2300, 3200 }, range = { 500, 500 }, difficulty = 1, priority = 1, inst_id = 1 },
}
