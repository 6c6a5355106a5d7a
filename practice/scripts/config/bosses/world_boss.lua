-- Positions are x and z in cm.
return {
  { id = 8001, monster_id = 181, instance = 801, boss_floor = 1, boss_position = { 3000, 1500 }, is_care = 1,
    rare_drop = 801, unreward_level = 100 },
  { id = 8002, monster_id = 182, instance = 801, boss_floor = 1, boss_position = { 1100, 1400 }, is_care = 1,
    rare_drop = 802, unreward_level = 100, recommend_combat = 3000, recommend_combat_new = 3000 },
  { id = 8003, monster_id = 183, instance = 802, boss_floor = 2, boss_position = { 3000, 1500 }, is_care = 1,
    rare_drop = 802, unreward_level = 100, recommend_combat = 5000, recommend_combat_new = 5000 },
  -- Those of a season.
  { id = 41001, monster_id = 181, instance = 4101, boss_floor = 1, boss_position = { 3000, 1500 }, is_care = 1,
    rare_drop = 801, unreward_level = 100, is_season = 1 },
  { id = 41002, monster_id = 182, instance = 4101, boss_floor = 1, boss_position = { 1100, 1400 }, is_care = 1,
    rare_drop = 802, unreward_level = 100, is_season = 1, recommend_combat = 3000, recommend_combat_new = 3000 },
}
