return {
  { id = 1, name = 54031, describe = 54034, icon = 5405, position = { 2300, 3200 }, range = { 500, 500 }, difficulty = 1, priority = 1, inst_id = 1 },
  { id = 2, name = 54032, describe = 54035, icon = 5406, position = { 1200, 5100 }, range = { 500, 500 }, difficulty = 1, priority = 2, inst_id = 1 },
  { id = 3, name = 54033, describe = 54036, icon = 5406, position = { 3000, 1500 }, range = { 500, 500 }, difficulty = 1, priority = 1, inst_id = 4 },
}
