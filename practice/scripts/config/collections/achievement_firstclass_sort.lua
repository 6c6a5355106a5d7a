return {
  { id = 1, name = 51111, secondclass = { 11, 12 }, order = 1 },
  { id = 2, name = 51112, secondclass = { 21 }, order = 2 },
}
