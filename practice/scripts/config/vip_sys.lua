return {
  { id = 12, vip_0 = "0", vip_1 = "10" },  -- per cent more rewards in the artisan's trial
  { id = 21, vip_0 = "2", vip_1 = "2" },   -- entries of a dungeon that may be bought
}
