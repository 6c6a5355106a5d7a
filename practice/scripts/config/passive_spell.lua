return {
  { id = 1, name = 6521, desc = 6522, unlock_desc = 6525, icon = 6501 },
  { id = 2, name = 6523, desc = 6524, unlock_desc = 6525, icon = 6502 },
  { id = 98, name = 6526, desc = 6526, unlock_desc = 6525, icon = 6502 },
}
