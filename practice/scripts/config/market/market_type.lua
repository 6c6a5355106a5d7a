-- reset: 1 every day, 2 every week. is_season: 2 always.
return {
  { id = 1, name = 17201, coin = { 3, 2 }, reset = 2, is_season = 2 },
  { id = 2, name = 17202, coin = { 2 }, is_season = 2 },
  { id = 4, name = 17203, coin = { 1 }, reset = 1, is_season = 2 },
  { id = 10, coin = { 2 }, is_season = 2 },
}
