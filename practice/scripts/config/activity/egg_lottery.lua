return {
  { id = 1, function_worldlevel_reward = { 0, 9999 }, show = { 104, 103, 4501, 3, 101, 102, 4502 }, effect_item = { 1 },
    reward = { { 1, 2, 3 }, { { 4515, 70, 45031 }, { 4512, 25, 45032 }, { 4513, 5, 45033 } } },
    target_reward = { { 2, 8 }, { 4516, 4513 } }, price = { { 4501 }, { 1 } }, refresh_price = { { 2 }, { 20 } },
    refresh_time = 3600 },
}
