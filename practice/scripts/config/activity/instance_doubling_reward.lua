return {
  { id = 1, instance_id = { 3, 31 }, value = 2, des = 45133, function_id = 7, time_type = 1, start_end_time = { "100", "2023" } },
}
