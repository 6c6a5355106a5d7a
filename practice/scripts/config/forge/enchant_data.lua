-- By the part of the body.
return {
  { id = 1, position = 1, limit_level = 8, open_cost_id = { 4702, 4702, 4702, 4702 }, open_cost_num = { 1, 2, 3, 4 },
    enchanted_advance_score = { { 1, 2 }, { 40, 90 } }, enchanted_advance_equip = { { 1, 2 }, { 1, 2 } } },
  { id = 2, position = 2, limit_level = 50, open_cost_id = { 4702, 4702, 4702, 4702 }, open_cost_num = { 1, 2, 3, 4 },
    enchanted_advance_score = { { 1 }, { 40 } }, enchanted_advance_equip = { { 1 }, { 1 } } },
}
