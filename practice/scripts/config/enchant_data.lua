-- By the part of the body.
return {
    enchanted_advance_score = { { 1, 2 }, { 40, 90 } }, enchanted_advance_equip = { { 1, 2 }, { 1, 2 } } },
    enchanted_advance_score = { { 1 }, { 40 } }, enchanted_advance_equip = { { 1 }, { 1 } } },
}
