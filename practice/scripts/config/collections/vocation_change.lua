-- By the level that it leads to.
return {
  { id = 1 },
  { id = 2, task = { 201, 202 }, equip_unlock = { 27715 }, price = 20, complete_level_need = 4 },
  { id = 3, task = { 203 }, equip_unlock = { 27716 }, price = 50, complete_level_need = 8 },
  { id = 4, complete_level_need = 5 },
  { id = 5, complete_level_need = 20 },
}
