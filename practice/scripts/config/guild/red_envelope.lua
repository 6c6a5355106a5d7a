return {
  { id = 1, atype = 0, desc = 40030, coin = { { 2 }, { 100 } }, default_num = 5, wait_send_time = 3600, expire_time = 3600 },
  { id = 2, atype = 1, desc = 40031, coin = { { 2 }, { 100 } }, default_num = 5, wait_send_time = 3600, expire_time = 3600 },
}
