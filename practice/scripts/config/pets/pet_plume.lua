-- How many special treats of each kind the pet and the mount may eat, from which level of the player on, and what each brings.
return {
  { id = 5211, level_limit = { { 1, 10 }, { 3, 10 } }, effect = 52001 },
}
