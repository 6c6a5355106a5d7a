return {
  { id = 1, type = 1, function_id = 175, instance_id = 4202, free_place = 3, buy_place = 2, buy_place_price = 20, ahead_time = 600 },
}
