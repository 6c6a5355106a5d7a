return {
  { id = 1, type = 1, level = { 1, 99 }, txt = 5011, show_time = 5, order = 1 },
  { id = 2, type = 1, level = { 100, 999 }, txt = 5012, show_time = 5, order = 2 },
}
