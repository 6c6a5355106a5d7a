-- The race of levels ends each evening; that of the pets ended on the server's second day.
return {
  { id = 1, title = 45117, info = { 45135, 45136, 45137 }, des_chinese = 45137, button_chinese = 45138, list_limit = 100,
    func = { 7, 75 }, des = { 45139, 45140 }, reward_time = { { 4 }, { 1900 } } },
  { id = 3, title = 45118, info = { 45135, 45136, 45141 }, des_chinese = 45141, button_chinese = 45138, list_limit = 100,
    func = { 7 }, des = { 45139 }, reward_time = { { 1 }, { 200 } } },
}
