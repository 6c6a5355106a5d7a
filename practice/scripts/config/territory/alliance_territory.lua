-- The first territory has the most titles: its lord, knights and guards.
return {
  { id = 1, name = 94011, mission = 2201, post_title = { 21, 22, 23 }, title_reward = { 21 }, rank_range = { { 1, 2, 3 }, { { 1, 1 }, { 2, 4 }, { 5, 10 } } } },
  { id = 2, name = 94012, mission = 2202, post_title = { 22, 23 }, title_reward = { 22 }, rank_range = { { 1, 2 }, { { 1, 4 }, { 5, 10 } } } },
  { id = 3, name = 94013, mission = 2203, post_title = { 23 }, title_reward = { 23 }, rank_range = { { 1 }, { { 1, 10 } } } },
}
