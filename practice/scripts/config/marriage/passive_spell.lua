-- Of babies.
return {
  { id = 4201, name = 42833, desc = 42835, attri_effect = 42401, icon = 6502 },
  { id = 4202, name = 42834, desc = 42836, attri_effect = 42402, icon = 6502 },
}
