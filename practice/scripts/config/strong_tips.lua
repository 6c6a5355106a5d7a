return {
  { id = 1, name = 21101, function_id = 154, sub_index = 1 },  -- the skills
  { id = 2, name = 27102, function_id = 2702 },                  -- the depot
}
