return {
  { id = 12, vip_0 = "0", vip_1 = "10", vip_2 = "20", vip_3 = "30" },  -- per cent more rewards in the artisan's trial
  { id = 21, vip_0 = "2", vip_1 = "2", vip_2 = "3", vip_3 = "4" },   -- entries of a dungeon that may be bought
}
