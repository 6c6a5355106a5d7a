return {
  { id = 1147, key = "read_annoncement_rewards_i", value = "4604" },
  { id = 1148, key = "lottery_warehouse_l", value = "60,60" },
  { id = 5476, key = "free_lottery_redpoint_switch_s", value = "none" },
  { id = 1280, key = "show_up_i", value = "0" },
  { id = 1305, key = "vmox_phone_reward_l", value = "4603,4604" },
  { id = 1317, key = "ios_fans_pic_i", value = "46013" },
  { id = 1318, key = "android_fans_pic_i", value = "46013" },
  { id = 1516, key = "sp_daofentu_i", value = "0:46013" },
  { id = 1566, key = "active_code_cd_time_i", value = "1" },
  { id = 1568, key = "item_rare_not_reason_l", value = "100055" },
}
