return {
  { id = 1, event = "4515:1", des = 45145, reward = 4511, num_limit = 50 },
  { id = 2, event = "4516:1", des = 45145, reward = 4513 },
}
