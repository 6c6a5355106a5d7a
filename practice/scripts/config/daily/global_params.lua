return {
  { id = 1038, key = "add_arena_challenge_times_cost_i", value = "20" },
  { id = 1050, key = "activity_open_time_l", value = "1200,2000,2100" },
  { id = 1067, key = "escort_activity_id_i", value = "3" },
  { id = 1079, key = "zhanshenzhidian_daily_id_l", value = "1" },
  { id = 1093, key = "nvshen_icon_id_l", value = "5512,5512,5507,5511" },
  { id = 1207, key = "offline_exp_item_id_i", value = "104" },
}
