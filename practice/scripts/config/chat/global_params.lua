return {
  { id = 30, key = "chat_level_i", value = "0" },
  { id = 120, key = "private_chat_player_i", value = "20" },
  { id = 309, key = "client_chat_voice_secs", value = "10" },
  { id = 1042, key = "chat_msg_length_i", value = "60" },
  { id = 1043, key = "chat_msg_most_i", value = "30" },
  { id = 1044, key = "chat_world_level_i", value = "1" },
  { id = 1045, key = "chat_world_cd_i", value = "5" },
  { id = 1233, key = "chat_cross_level_limit_i", value = "1" },
  { id = 1234, key = "chat_cross_cd_limit_i", value = "5" },
  { id = 1525, key = "chat_cross_days_i", value = "1" },
  { id = 5116, key = "chat_response_rate_i", value = "30" },
}
