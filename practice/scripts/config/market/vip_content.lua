-- The rights of each level. parameter: the row of vip_sys whose value the text takes.
return {
  { id = 1, parameter = 0, chinese = 22071, vip_level = { 1, 2, 3 }, is_season = 0 },
  { id = 2, parameter = 0, chinese = 22074, vip_level = { 1, 2, 3 }, is_season = 0 },
  { id = 3, parameter = 3, chinese = 22070, vip_level = { 1, 2, 3 }, is_season = 0 },
}
