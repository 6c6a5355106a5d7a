return {
  { id = 1019, key = "quality_m", value = "1:47050,2:47051,3:47052,4:47053" },
  { id = 1065, key = "free_enchant_i", value = "2" },
  { id = 1066, key = "enchant_position_l", value = "1,2" },
  { id = 1069, key = "special_enchant_item_i", value = "4703" },
  { id = 1070, key = "perfect_enchant_item_i", value = "4704" },
  { id = 1073, key = "common_enchant_item_i", value = "4702" },
  { id = 1125, key = "suit_stairs_limit_i", value = "1" },
  { id = 1168, key = "strength_tips_money_i", value = "0" },
  { id = 1345, key = "cast_soul_part_open_level_m", value = "1:12,2:50" },
}
