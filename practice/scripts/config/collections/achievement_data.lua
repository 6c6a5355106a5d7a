-- `event`: a row of event_cnds, and how often.
return {
  { id = 1, name = 51121, event = "1:1", des = 51122, achievement_value = 10, rewards = 545, belong = 11 },
  { id = 2, name = 51123, event = "1:3", event_arg_pos = 1, des = 51124, achievement_value = 20, rewards = 542, belong = 11 },
  { id = 3, name = 51125, event = "3:1", des = 51126, achievement_value = 20, rewards = 543, belong = 12 },
  { id = 4, name = 51127, event = "2:1", des = 51128, achievement_value = 10, rewards = 545, belong = 21 },
}
