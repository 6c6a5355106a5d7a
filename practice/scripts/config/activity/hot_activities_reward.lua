return {
  { id = 1, reward = { 4512 }, level = { 9999 }, cost = { { 4502 }, { 20 } }, sort = 1 },
  { id = 2, reward = { 4511 }, level = { 9999 }, cost = { { 4502 }, { 50 } }, sort = 2 },
  { id = 3, reward = { 4513 }, level = { 9999 }, cost = { { 4502 }, { 100 } }, sort = 3 },
}
