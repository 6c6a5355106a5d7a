return {
  { id = 10001, name = "luck", default_value = "0", value_type = 0 },
}
