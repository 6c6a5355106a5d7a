return {
  { id = 1, ranking = { 1, 1 }, reward = 543, icon = 2706 },
  { id = 2, ranking = { 2, 10 }, reward = 541, icon = 2706 },
  { id = 3, ranking = { 11, 50 }, reward = 542, icon = 2706 },
}
