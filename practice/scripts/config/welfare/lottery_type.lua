return {
  { id = 1, function_id = 115, bg = 46010, max_time = 500, item_id = 4601, item_num = { { 1, 10, 50 }, { 1, 9, 40 } },
    reward = 4605, lucky_reward = { { 20, 60 }, { { 1, 5 }, { 1, 10 } } }, score = { { 4602 }, { 1 } }, lucky_point = 100,
    lucky_item = { 104 }, market_type = 14, magic_pool_open = 1,
    magic_pool_item = { { 1 }, { 4604 } } },
}
