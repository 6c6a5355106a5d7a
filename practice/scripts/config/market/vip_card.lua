return { { id = 1, item_id = 2101, sort = 1, icon = 5523 } }
