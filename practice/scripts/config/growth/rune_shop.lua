return {
  { id = 10002, prior = 1, price = { { 5 }, { 20 } }, level = 1 },
  { id = 10004, prior = 9, price = { { 5 }, { 120 } }, level = 1 },
  { id = 10001, prior = 5, price = { { 5 }, { 40 } }, level = 1 },
}
