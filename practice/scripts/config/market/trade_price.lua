return {
  { id = 1, item_id = 101, price = { 5, 100 }, recommend_price = 20 },
  { id = 2, item_id = 102, price = { 5, 100 } },
}
