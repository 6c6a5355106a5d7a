return {
  { id = 1, bless_daily_free_times = { { 1 }, { 2 } }, bless_reward = { { 1, 2 }, { 4601, 4602 } },
    -- as many as VIP rights allow
    gold_bless_price = { { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12 }, { 5, 5, 10, 10, 20, 20, 20, 20, 30, 30, 30, 30 } },
    exp_bless_price = { { 1, 2, 3, 4, 5, 6, 7, 8 }, { 10, 20, 40, 40, 40, 60, 60, 60 } },
    gold_bless_critical_strike = { 1, 2, 5 }, exp_bless_critical_strike = { 1, 1.5, 3 } },
}
