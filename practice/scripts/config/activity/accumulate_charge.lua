return {
  { id = 1, event = "4514:1", reward = { { 9999 }, { 4511 } }, fx = { 1 } },
  { id = 2, event = "4514:3", reward = { { 9999 }, { 4513 } } },
}
