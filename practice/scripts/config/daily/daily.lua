-- Three bounties open all boxes of a day, whatever his level and the hour. The others help who does fewer.
return {
  { id = 1, type = 2, name = 6231, des = 53172, icon = 5511, notice_icon = 5511, open_notice_describe = 53172,
    fid = 900, open_level = 1, base_chance = 1, activie_reward = 30, open_weekday = { 0 }, open_time = { 2000 },
    time = { 1800 }, opem_pre_notice = { 600 }, online_open_notice = 1, open_notice = 1 },
  { id = 2, type = 1, name = 59022, des = 59020, icon = 5505, open_level = 1, base_chance = 3, activie_reward = 60,
    priority = 1, item = { 1, 101 }, base_time_cost_gold = 50, base_time_cost_dia = 5,
    extra_time_cost_dia = 10, cost_gold_reward = { { 999 }, { 545 } }, cost_dia_reward = { { 999 }, { 545 } } },  -- the bounties
  { id = 3, type = 2, name = 53170, des = 53172, icon = 5509, open_level = 1, base_chance = 1, activie_reward = 30,
    priority = 1, fid = 13, item = { 1, 104 }, open_weekday = { 2, 4, 6 }, open_time = { 1200, 2100 }, time = { 3600, 1800 } },
  { id = 4, type = 1, name = 53171, des = 53174, icon = 5509, open_level = 15, base_chance = 2, activie_reward = 30,
    priority = 2, fid = 89 },
}
