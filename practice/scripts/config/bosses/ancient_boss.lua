-- Positions are x and z in cm.
return {
  { id = 27001, monster_id = 181, instance = 2701, boss_floor = 1, boss_position = { 3000, 1500 }, is_care = 1,
    rare_drop = 806, unreward_level = 100, anger_energy = 20, refresh_time_limit = { 1200, 2000 } },
  { id = 27002, monster_id = 182, instance = 2701, boss_floor = 1, boss_position = { 1100, 1400 }, is_care = 1,
    rare_drop = 807, unreward_level = 100, anger_energy = 20, refresh_time_limit = { 1200, 2000 } },
}
