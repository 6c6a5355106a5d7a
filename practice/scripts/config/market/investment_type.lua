return {
  { id = 1, investment_plan = { 101, 102 }, condition = { { 1 }, { 1 } }, function_id = 500, new_function_id = 500, condition_desc = 22063, is_season = 0 },
}
