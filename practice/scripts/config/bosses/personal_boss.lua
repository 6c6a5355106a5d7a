-- Positions are x and z in cm.
return {
  { id = 10001, monster_id = 181, instance = 1001, boss_position = { 3000, 1500 }, common_drop = { 101, 102 }, rare_drop = 801 },
  { id = 10002, monster_id = 182, instance = 1002, boss_position = { 1100, 1400 }, common_drop = { 101 }, rare_drop = 802 },
}
