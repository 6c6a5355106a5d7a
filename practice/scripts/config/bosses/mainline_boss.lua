return {
  { id = 1, monster_id = 112, mission_id = 2501, common_drop = { 101, 104 } },
  { id = 2, monster_id = 182, mission_id = 2502, common_drop = { 102, 104 } },
  { id = 3, monster_id = 183, mission_id = 2503, common_drop = { 1000014, 104, 102 } },
}
