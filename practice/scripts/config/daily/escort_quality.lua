-- The lowest quality, 0, costs nothing.
return { { id = 1, item = 101, item_num = 1 }, { id = 2, item = 101, item_num = 3 }, { id = 3, item = 104, item_num = 2 } }
