return { { id = 1, event = "4515:1", des = 45146, reward = 4513 }, { id = 2, event = "4515:1", des = 45147, reward = 4511 } }
