return {
  { id = 1, type = 1, visual_fx = "fx/bullet.prefab", duration = 800, horizontal_speed = 1200, vertical_offset = 120,
    collision_count = 1, collision_type = 1, collision_args = { 50 }, collision_spell_id = 105 },
}
