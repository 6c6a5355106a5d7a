-- `type`: the level that the stars lead to.
return {
  { id = 401, type = 4, order = 1, name = 51170, item = { { 5110 }, { 1 } }, exp = 100, effect = 4741 },
  { id = 402, type = 4, order = 2, name = 51171, item = { { 5110 }, { 1 } }, exp = 200, effect = 4742 },
  { id = 501, type = 5, order = 1, name = 51170, item = { { 5110 }, { 2 } }, exp = 5000, effect = 4751 },
  { id = 502, type = 5, order = 2, name = 51171, item = { { 5110 }, { 3 } }, exp = 5000, effect = 4752 },
  { id = 503, type = 5, order = 3, name = 51172, item = { { 5110 }, { 4 } }, exp = 5000, effect = 4752 },
}
