return {
  { id = 1, type = 1, item_id = { { 1, 2, 3 }, { 104, 104, 104 } }, limit_type = 1, num = 50, round = 1, price = 5,
    original_price = 20, time_type = 1, sell_time = "100", sort = 1, fx = 1 },
  { id = 2, type = 2, item_id = { { 1, 2, 3 }, { 4501, 4501, 4501 } }, limit_type = 2, num = 10, personal_buy_limit = 2,
    round = 1, price = 10, time_type = 1, sell_time = "100", sort = 2 },
  { id = 3, type = 1, item_id = { { 1, 2, 3 }, { 1201, 1201, 1201 } }, limit_type = 1, num = 50, round = 2, price = 9,
    original_price = 30, time_type = 1, sell_time = "1420", sort = 1 },
  -- Those that coupons make cheaper.
  { id = 11, type = 1, item_id = { { 1, 2, 3 }, { 104, 104, 104 } }, num = 20, personal_buy_limit = 5, price = 30, time_type = 1,
    sell_time = "100", sort = 1, coupon = 4502, sale_limit = 20 },
  { id = 12, type = 1, item_id = { { 1, 2, 3 }, { 553, 553, 553 } }, price = 15, time_type = 1, sell_time = "100", sort = 2,
    coupon = 4502, sale_limit = 10 },
}
