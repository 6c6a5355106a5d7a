-- The guild's activities: every day, three times a week, and on Sundays; the last one is the boss, whom a member opens.
return {
  { id = 4001, type = 2, name = 54912, des = 54060, icon = 40003, notice_icon = 40003, open_notice_describe = 54060,
    fid = 95, open_level = 1, open_weekday = { 0 }, open_time = { 1200, 1900 }, time = { 3600, 1800 } },
  { id = 4002, type = 2, name = 54913, des = 54928, icon = 40003, notice_icon = 40003, open_notice_describe = 54928,
    fid = 96, open_level = 1, open_weekday = { 1, 3, 5 }, open_time = { 2000 }, time = { 1800 } },
  { id = 4003, type = 2, name = 54914, des = 54121, icon = 40003, notice_icon = 40003, open_notice_describe = 54121,
    fid = 97, open_level = 1, open_weekday = { 7 }, open_time = { 2030 }, time = { 1800 } },
  { id = 4004, type = 1, name = 54911, des = 54015, icon = 40003, notice_icon = 40003, open_notice_describe = 54015,
    fid = 106, open_level = 1 },
}
