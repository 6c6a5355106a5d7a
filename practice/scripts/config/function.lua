return {
  { id = 900, name = 6231, limit_conds = { { 1 }, { 1 } } },  -- while the daily 1 runs
}
