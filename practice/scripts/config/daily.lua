return {
  -- Every day from 20:00 to 20:30 on the server's clock. The function 900 is open as long.
  { id = 1, type = 2, name = 6231, fid = 900, open_level = 1, base_chance = 1, activie_reward = 10,
    open_weekday = { 0 }, open_time = { 2000 }, time = { 1800 }, opem_pre_notice = { 600 },
    online_open_notice = 1, open_notice = 1 },
  { id = 2, type = 1, name = 59022, open_level = 1, base_chance = 3, activie_reward = 5 },  -- the bounties
}
