return {
  { id = 1, hunter_level = 1, hunt_lv_score = 0, hunter_name = 34083 },
  { id = 2, hunter_level = 2, hunt_lv_score = 20, hunter_name = 34084 },
}
