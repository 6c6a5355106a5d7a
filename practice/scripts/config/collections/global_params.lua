return {
  { id = 1311, key = "handbook_chinese_m", value = "2:47051,3:47052" },
  { id = 1312, key = "handbook_backpack_i", value = "60" },
  { id = 1344, key = "handbook_trade_icon_m", value = "1:5164,5:5165" },
  { id = 1348, key = "nontrade_level_l", value = "1" },
  { id = 5032, key = "achievement_level_point_l", value = "2,3,4" },
}
