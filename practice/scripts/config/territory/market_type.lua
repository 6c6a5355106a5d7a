return {
  { id = 8, name = 94006, coin = { 1 }, reset = 2, is_season = 2 },
  { id = 11, name = 94006, coin = { 1 }, is_season = 2 },
}
