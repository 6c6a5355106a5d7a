-- Type 1 stands for the quality, 2 for the stairs; a level of -1 lets all through.
return {
  { id = 1, type = 1, level = 2, name = 52024, default_select = 1 },
  { id = 2, type = 1, level = 4, name = 52025, default_select = 1 },
  { id = 3, type = 2, level = 1, name = 52026, default_select = 3 },
  { id = 4, type = 2, level = -1, name = 52022, default_select = 3 },
}
