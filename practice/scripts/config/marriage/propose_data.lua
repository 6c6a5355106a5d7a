-- The three ways to propose. The nickname and the title come with the wedding, and so many weddings may be held.
return {
  { id = 1, name = 42841, nickname = 42841, price = { { 1 }, { 500 } }, rewards = 4201, title = 11, wedding = 1, sort = 1 },
  { id = 2, name = 42842, nickname = 42842, price = { { 2 }, { 200 } }, rewards = 4202, title = 12, wedding = 2, sort = 2 },
  { id = 3, name = 42843, nickname = 42843, price = { { 2 }, { 500 } }, rewards = 4203, title = 13, wedding = 3, sort = 3 },
}
