-- Positions are x and z in cm.
return {
  { id = 11001, monster_id = 181, instance = 1101, boss_floor = 1, boss_position = { 3000, 1500 }, is_care = 1,
    rare_drop = 801, unreward_level = 100, anger_energy = 20 },
  { id = 11002, monster_id = 182, instance = 1101, boss_floor = 1, boss_position = { 1100, 1400 }, is_care = 1,
    rare_drop = 802, unreward_level = 100, anger_energy = 20 },
}
