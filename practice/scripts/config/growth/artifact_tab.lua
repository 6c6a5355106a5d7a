return {
  { id = 1, name = 53201, materials = { 5311, 5313 }, color = 0 },
  { id = 2, name = 59202, materials = { 5312, 5313 }, color = 1 },
}
