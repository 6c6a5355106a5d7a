-- By the part of the body. A tier takes so many points, and a piece of so high a tier.
return {
  { id = 1, position = 1, limit_level = 8, open_cost_id = { 4702, 4702, 4702, 4702 }, open_cost_num = { 1, 2, 3, 4 },
    enchanted_advance_score = { { 2, 3 }, { 90, 150 } }, enchanted_advance_equip = { { 2, 3 }, { 1, 2 } } },
  { id = 2, position = 2, limit_level = 50, open_cost_id = { 4702, 4702, 4702, 4702 }, open_cost_num = { 1, 2, 3, 4 },
    enchanted_advance_score = { { 2 }, { 90 } }, enchanted_advance_equip = { { 2 }, { 1 } } },
}
