return {
  { id = 4761, level = 1, name = { 47031, 47032 }, attrs = { { 1, 3 }, { 4751, 4752 } }, quality_need = 2 },
  { id = 4762, level = 2, name = { 47033, 47034 }, attrs = { { 1, 3 }, { 4752, 4752 } }, level_need = 1, quality_need = 2 },
}
