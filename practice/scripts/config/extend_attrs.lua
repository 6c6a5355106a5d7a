return {
  { id = 10001, name = "attack_score", default_value = "0", value_type = 0 },
  { id = 10002, name = "survival_score", default_value = "0", value_type = 0 },
  { id = 11031, name = "title_id", default_value = "0", value_type = 0 },
}
