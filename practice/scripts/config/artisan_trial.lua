return { { id = 1, inst_id = { 291 } } }
