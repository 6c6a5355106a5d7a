return {
  { id = 1188, key = "qingyuan_inst_id_i", value = "4201" },
  { id = 1189, key = "yuanfen_icon_id_l", value = "42831,42831,42831" },
  { id = 1190, key = "yuanfencount_time_i", value = "15" },
  { id = 1195, key = "get_married_need_closevalue_i", value = "200" },
  { id = 1196, key = "propose_think_time_i", value = "5" },
  { id = 1197, key = "order_wedding_party_time_l", value = "10,21" },
  { id = 1198, key = "lover_title_l", value = "11,12,13" },
}
