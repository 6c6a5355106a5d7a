return { { id = 1, item_reward_id = 4514 } }
