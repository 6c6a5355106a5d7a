-- What each state takes away: a 1 forbids the action.
return {
  { id = 0, active_move_able = 1, attack_move_able = 1, hit_move_able = 1, attack_able = 1, hit_able = 1, turn_able = 1,
    think_able = 1, collide_able = 1, auto_mount_able = 1 },                                                 -- dead
  { id = 5, active_move_able = 1, attack_move_able = 1, attack_able = 1, turn_able = 1, think_able = 1 },    -- stunned
  { id = 7, active_move_able = 1, attack_move_able = 1, hit_move_able = 1 },                                 -- rooted
  { id = 11, active_move_able = 1 },
  { id = 12, turn_able = 1 },
  { id = 13, collide_able = 1 },
  { id = 15, visible = 1 },
  { id = 18, think_able = 1 },
  { id = 19, attack_able = 1 },
  { id = 20, show = 1, hit_able = 1 },                                                                       -- hidden
  { id = 28, skill_immunity = 1 },
}
