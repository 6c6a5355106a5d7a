return {
  { id = 10001, name = "luck", default_value = "0", value_type = 0 },
  { id = 11031, name = "title_id", default_value = "0", value_type = 0 },
}
