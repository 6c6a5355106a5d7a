-- The race of levels ends each evening, and its places can be drawn until midnight. That of the pets has ended.
return {
  { id = 1, rank_type = 1, event = "4510:1", des = 45134, rewards = { 4513 }, fx = { 1 }, world = { 9999 } },
  { id = 2, rank_type = 1, event = "4511:1", des = 45134, rewards = { 4511 }, world = { 9999 } },
  { id = 3, rank_type = 3, event = "4510:1", des = 45134, rewards = { 4513 }, fx = { 1 }, world = { 9999 } },
  { id = 4, rank_type = 3, event = "4511:1", des = 45134, rewards = { 4511 }, world = { 9999 } },
}
