return {
  { id = 1175, key = "mith_animals_num_i", value = "1" },
  { id = 1176, key = "mith_animals_maxnum_i", value = "3" },
  { id = 1177, key = "mith_animals_addnum_item_m", value = "1:5222,2;2:5222,4" },
  { id = 1178, key = "mith_equip_position_name_m", value = "1:52041,2:52042,3:52043,4:52044,5:52045" },
  { id = 5106, key = "season_mith_equip_position_name_m", value = "1:52041,2:52042,3:52043,4:52044,5:52045" },
  { id = 1182, key = "mith_equip_bag_i", value = "60" },
  { id = 1225, key = "mith_animals_equip_combine_n", value = "3:1,50" },
  { id = 1261, key = "myth_item_quality_color_name_m", value = "1,2,3" },
  { id = 1402, key = "mith_animals_equip_combine_tips_i", value = "3" },
  { id = 1475, key = "pet_train_speed_time_m", value = "1:60" },
  { id = 1577, key = "myth_equip_auto_level_i", value = "100" },
}
