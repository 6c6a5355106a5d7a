return { { id = 1, rewards = { 4514 }, time = { 1, 10, 30, 60 }, world_level = { 9999 } } }
