return {
  { id = 1, bless_daily_free_times = { { 1 }, { 2 } }, bless_reward = { { 1, 2 }, { 4601, 4602 } },
    gold_bless_price = { { 1, 2, 3, 4, 5 }, { 5, 5, 10, 10, 20 } }, exp_bless_price = { { 1, 2, 3 }, { 10, 20, 40 } },
    gold_bless_critical_strike = { 1, 2, 5 }, exp_bless_critical_strike = { 1, 1.5, 3 } },
}
