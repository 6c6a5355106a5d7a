-- Positions are x and z in cm.
return {
  { id = 22001, monster_id = 2203, instance = 2201, boss_position = { 3000, 1500 }, is_care = 1, rare_drop = 94013, describe = 94046, scale = 1.2, title = 94043 },
  { id = 22002, monster_id = 2202, instance = 2201, boss_position = { 1100, 1400 }, is_care = 1, rare_drop = 94012, describe = 94045, scale = 1, title = 94042 },
  { id = 22003, monster_id = 2201, instance = 2201, boss_position = { 2400, 3500 }, is_care = 0, rare_drop = 94011, describe = 94044, scale = 0.8, title = 94041 },
  { id = 22004, monster_id = 2203, instance = 2202, boss_position = { 3000, 1500 }, is_care = 1, rare_drop = 94013, describe = 94046, scale = 1.2, title = 94043 },
  { id = 22005, monster_id = 2202, instance = 2202, boss_position = { 1100, 1400 }, is_care = 1, rare_drop = 94012, describe = 94045, scale = 1, title = 94042 },
  { id = 22006, monster_id = 2201, instance = 2202, boss_position = { 2400, 3500 }, is_care = 0, rare_drop = 94011, describe = 94044, scale = 0.8, title = 94041 },
  { id = 22007, monster_id = 2203, instance = 2203, boss_position = { 3000, 1500 }, is_care = 1, rare_drop = 94013, describe = 94046, scale = 1.2, title = 94043 },
  { id = 22008, monster_id = 2202, instance = 2203, boss_position = { 1100, 1400 }, is_care = 1, rare_drop = 94012, describe = 94045, scale = 1, title = 94042 },
  { id = 22009, monster_id = 2201, instance = 2203, boss_position = { 2400, 3500 }, is_care = 0, rare_drop = 94011, describe = 94044, scale = 0.8, title = 94041 },
}
