return {
  { id = 1, name = 59031, describe = 59034, icon = 5405, position = { 2300, 3200 }, range = { 500, 500 }, difficulty = 1, priority = 1, inst_id = 1 },
  { id = 2, name = 59032, describe = 59035, icon = 5406, position = { 1200, 5100 }, range = { 500, 500 }, difficulty = 1, priority = 2, inst_id = 1 },
  { id = 3, name = 59033, describe = 59036, icon = 5406, position = { 3000, 1500 }, range = { 500, 500 }, difficulty = 1, priority = 1, inst_id = 4 },
}
