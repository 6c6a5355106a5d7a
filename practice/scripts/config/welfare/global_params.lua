return {
  { id = 1147, key = "read_annoncement_rewards_i", value = "4604" },
  { id = 1148, key = "lottery_warehouse_l", value = "60,60" },
  { id = 1305, key = "vmox_phone_reward_l", value = "4603,4604" },
  { id = 1566, key = "active_code_cd_time_i", value = "1" },
}
