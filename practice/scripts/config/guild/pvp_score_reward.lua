-- For the fight against the boss, and for the defence.
return {
  { id = 4001, instance_id = 4001, score_rank = { 1 }, reward = 4002 },
  { id = 4002, instance_id = 4001, score_rank = { 2, 10 }, reward = 4001 },
  { id = 4003, instance_id = 4003, score_rank = { 1 }, reward = 4002 },
  { id = 4004, instance_id = 4003, score_rank = { 2, 10 }, reward = 4001 },
}
