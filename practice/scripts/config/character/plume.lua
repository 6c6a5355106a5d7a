-- How many special materials of each kind an equipment may use, from which level of the player on, and what each brings.
return {
  { id = 5111, level_limit = { { 1, 10 }, { 3, 10 } }, effect = 51511 },
}
