return {
  -- From level 3 on, five kills in the field lure the Alpha out. It is fought in its den.
  { id = 1, copy_instace = 2, monster_id = 109, kill_need = 5, task_need = { 0, 99999 }, limit = { { 1 }, { { 3, 999 } } } },
}
