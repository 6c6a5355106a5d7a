return {
  { id = 11, name = 51113, order = 1 },
  { id = 12, name = 51114, order = 2 },
  { id = 21, name = 51115, order = 1 },
}
