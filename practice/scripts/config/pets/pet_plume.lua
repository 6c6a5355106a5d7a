return {
  { id = 5211, level_limit = { { 1, 10 }, { 3, 10 } } },
}
