return {
  { id = 24001, instance_id = 2401, score_rank = { 1 }, reward = 94021 },
  { id = 24002, instance_id = 2401, score_rank = { 2 }, reward = 94022 },
  { id = 24003, instance_id = 2401, score_rank = { 3 }, reward = 94022 },
  { id = 24004, instance_id = 2401, score_rank = { 4 }, reward = 94023 },
  { id = 24005, instance_id = 2401, score_rank = { 5, 10 }, reward = 94024 },
}
