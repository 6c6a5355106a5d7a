return {
  { id = 1253, key = "shengyin_position_word_m", 
    value = "1:53321,2:53322,3:53323,4:53324,5:53325,6:53326,7:53327,8:53328,9:53329,10:53330,11:53331,12:53332" },
  { id = 1256, key = "shengin_package_l", value = "90,60" },
  { id = 1273, key = "seal_crystal_notice_l", value = "15012,15112" },
  { id = 1274, key = "seal_soul_notice_l", value = "5301" },
  { id = 1301, key = "artifact_materials_l", value = "201,202" },
  { id = 1302, key = "quality_artifact_fuse_m", value = "0:64002" },
}
