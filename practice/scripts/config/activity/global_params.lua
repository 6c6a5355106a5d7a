return {
  { id = 1192, key = "flash_sell_countdown_i", value = "60" },
  { id = 1290, key = "luck_lottery_charge_l", value = "100,10" },
  { id = 1307, key = "egg_refresh_num_i", value = "3" },
  { id = 1324, key = "egg_refresh_time_i", value = "30" },
  { id = 1347, key = "lucy_coin_i", value = "10" },
}
