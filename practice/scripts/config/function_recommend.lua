return {
  { id = 1, icon = 631, desc = 55312, output_desc = 55313, recommend_star = 5, event = { { 2 }, { 0 } } },
  { id = 2, icon = 2706, desc = 55314, output_desc = 55315, recommend_star = 3, event = { { 1 }, { 2701 } } },
}
