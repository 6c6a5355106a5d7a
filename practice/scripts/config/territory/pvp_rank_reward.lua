return {
  { id = 24001, instance_id = 2401, ranking = 1, reward = 94021 },
  { id = 24002, instance_id = 2401, ranking = 2, reward = 94022 },
  { id = 24003, instance_id = 2401, ranking = 3, reward = 94023 },
}
