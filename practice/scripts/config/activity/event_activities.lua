return {
  { id = 1, event = "4501:2", des = 45152, reward = { 4512 }, level = { 9999 } },
  { id = 2, event = "4501:10", des = 45153, reward = { 4513 }, level = { 9999 } },
}
