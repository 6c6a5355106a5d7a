-- What the places of the guilds in the hegemony bring to each member who has fought.
return {
  { id = 4001, instance_id = 4004, ranking = 1, reward = 4002 },
  { id = 4002, instance_id = 4004, ranking = 2, reward = 4003 },
  { id = 4003, instance_id = 4004, ranking = 3, reward = 4001 },
}
