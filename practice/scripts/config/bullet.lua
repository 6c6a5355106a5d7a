return {
  { id = 1, type = 1, visual_fx = "fx/bullet.prefab", duration = 800, horizontal_speed = 1200, vertical_offset = 80,
    collision_args = { 70 }, collision_spell_id = 105 },
}
