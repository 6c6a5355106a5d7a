return { { id = 1, instance = 2701, monster_id = { { 1 }, { 183 } }, name = 17876, icon = 17803, reward_show = { 104 }, num_limit = 3 } }
