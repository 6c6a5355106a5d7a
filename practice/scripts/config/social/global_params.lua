return {
  { id = 1001, key = "mail_box_limit_i", value = "100" },
  { id = 1014, key = "mail_row_attachments_i", value = "4" },
  { id = 1024, key = "black_list_shown_i", value = "50" },
  { id = 1025, key = "friend_applications_shown_i", value = "50" },
  { id = 1087, key = "number_input_l", value = "1,999999" },
  { id = 1111, key = "team_goals_m", value = "1:23601,2:23602,3:23603" },
  { id = 1112, key = "team_entry_seconds_i", value = "20" },
  { id = 1132, key = "team_invite_cd_i", value = "10" },
  { id = 1133, key = "team_apply_cd_i", value = "10" },
}
