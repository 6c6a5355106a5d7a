return {
  { id = 1, event = "4512:1,4513:1", des = 45142, rewards = 4513, goal_type = 3, goal_txt = 45143 },
  { id = 2, event = "4501:5", des = 45021, rewards = 4512, goal_type = 1, goal_txt = 45144,
    goal_id = { { 1, 2, 3 }, { { 1000013, 1000014 }, { 1000013 }, { 1000013 } } } },
}
