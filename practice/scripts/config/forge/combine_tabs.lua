-- `type`: 1 items, 2 equipment. Below the second level of equipment there is a third.
return {
  { id = 4701, name = 47041, tab_type = 1, type = 1, list = 1 },
  { id = 4702, name = 47042, tab_type = 2, type = 1, parent = 4701, list = 1 },
  { id = 4703, name = 47043, tab_type = 2, type = 1, parent = 4701, list = 2 },
  { id = 4704, name = 47054, tab_type = 2, type = 1, parent = 4701, list = 3 },
  { id = 4711, name = 47044, tab_type = 1, type = 2, list = 1 },
  { id = 4712, name = 47045, tab_type = 2, type = 2, parent = 4711, list = 1 },
  { id = 4713, name = 47046, tab_type = 3, type = 2, parent = 4712, list = 1 },
}
