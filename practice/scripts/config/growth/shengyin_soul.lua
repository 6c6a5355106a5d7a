return { { id = 5301, level_limit = { { 1, 5, 10 }, { 2, 5, 10 } }, effect = 53161 } }
