return {
  { id = 1, item_id = { { 1, 2, 3 }, { 104, 104, 104 } }, cost = 4502, cost_value = 5, limit = 3, sort = 1 },
  { id = 2, item_id = { { 1, 2, 3 }, { 1201, 1201, 1201 } }, cost = 4502, cost_value = 8, sort = 2 },
}
