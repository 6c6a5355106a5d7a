return { { id = 18, type = 18, currency_type = 1, price_list = { { 1, 2, 3, 4 }, { 50, 100, 200, 400 } } } }
