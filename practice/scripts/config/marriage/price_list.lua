return { { id = 18, type = 18, currency_type = 1, price_list = { { 1, 2, 3 }, { 50, 100, 200 } } } }
