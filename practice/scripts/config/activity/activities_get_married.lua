return { { id = 1, event = "4515:1", desc = 45148, reward = 4513 }, { id = 2, event = "4515:1", desc = 45149, reward = 4511 } }
