return {
  { id = 1, item_id = 101, price = { 5, 100 }, recommend_price = 20 },
  { id = 2, item_id = 102, price = { 5, 100 }, recommend_price = 15 },
  { id = 3, item_id = 103, price = { 5, 100 }, recommend_price = 10 },
  { id = 4, item_id = 557, price = { 30, 300 } },
}
