return { { id = 1, market_item_id = { { 0 }, { 4501 } }, special_item = { 104 } } }
