return { { id = 1, function_id = 75 } }
