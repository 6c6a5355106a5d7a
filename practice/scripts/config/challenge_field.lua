return {
  -- From level 3 on, five kills in the field lure the leader of the wolves out. He is fought in his den.
  { id = 1, copy_instace = 3, monster_id = 112, kill_need = 5, task_need = { 0, 99999 }, limit = { { 1 }, { { 3, 999 } } } },
}
