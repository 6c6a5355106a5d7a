return {
  { id = 1, parameter = 0, chinese = 22071, vip_level = { 1, 2, 3 }, is_season = 0 },
}
