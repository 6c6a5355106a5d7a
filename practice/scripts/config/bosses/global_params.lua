return {
  { id = 1049, key = "world_boss_num_i", value = "5" },
  { id = 1055, key = "ghostdom_tips_endtime_i", value = "5" },
  { id = 1202, key = "myth_animals_num_i", value = "5" },
  { id = 1231, key = "home_boss_energy_i", value = "100" },
  { id = 1232, key = "home_boss_energy_refresh_l", value = "600,1800" },
  { id = 1272, key = "myth_boss_instance_id_l", value = "1901,1902" },
  { id = 1277, key = "unlimited_boss_level_i", value = "0" },
  { id = 1283, key = "ancient_boss_num_i", value = "5" },
  { id = 1287, key = "kuafu_lingdi_boss_energy_i", value = "100" },
  { id = 1353, key = "kuafu_lingdi_leave_time_i", value = "30" },
  { id = 1504, key = "hit_BOSS_buff_id_i", value = "110" },
  { id = 5176, key = "season_lingdi_nuqi_add_m", value = "0:100" },
}
