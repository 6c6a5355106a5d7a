-- Positions are x and z in cm. `mith_equip` names a reward for each level of a hunter.
return {
  { id = 19001, monster_id = 181, instance = 1901, floor = 1, boss_position = { 3000, 1500 }, is_care = 1,
    rare_drop = 801, unreward_level = 100, hunt_score = 10, mith_equip = { { 1, 2 }, { 803, 804 } } },
  { id = 19002, monster_id = 182, instance = 1901, floor = 1, boss_position = { 1100, 1400 }, is_care = 1,
    rare_drop = 802, unreward_level = 100, hunt_score = 10, mith_equip = { { 1, 2 }, { 803, 804 } },
    recommend_combat = 3000, recommend_combat_new = 3000 },
  { id = 19003, monster_id = 183, instance = 1902, floor = 2, boss_position = { 3000, 1500 }, is_care = 1,
    rare_drop = 802, unreward_level = 100, hunt_score = 30, mith_equip = { { 1, 2 }, { 804, 804 } },
    recommend_combat = 5000, recommend_combat_new = 5000 },
}
