return {
  { id = 1, name = 6521, desc = 6522, unlock_desc = 6525, attri_effect = 51703, icon = 6501 },
  { id = 2, name = 6523, desc = 6524, unlock_desc = 6525, attri_effect = 51704, icon = 6502 },
  { id = 98, name = 6526, desc = 6526, unlock_desc = 6525, icon = 6502 },
  { id = 11, name = 51081, desc = 51082, attri_effect = 51701, icon = 6502 },  -- of the appearance equipment
  { id = 12, name = 51083, desc = 51084, attri_effect = 51702, icon = 6501 },
}
