return { { id = 1, price = 100, total_reward = 4204, everyday_reward = 4205, days = 7 } }
