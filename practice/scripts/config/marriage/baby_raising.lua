-- Two babies of five levels. Each comes by an item (1), or when both heart locks are strong enough (2).
local levels, needs = { 1, 2, 3, 4, 5 }, { 50, 100, 200, 400 }
local function effects(first) return { levels, { first, first + 1, first + 2, first + 3, first + 4 } } end
return {
  { id = 1, name = 42831, icon = 42804, big_icon = 42804, active_need = { { 1, 2 }, { { 4203, 1 }, { 5 } } },
    material = { { 4202 }, { 10 } }, exp_need = { { 1, 2, 3, 4 }, needs }, level_effect = effects(42201), passive_spell = { { 4201, 4202 }, { 1, 3 } } },
  { id = 2, name = 42832, icon = 42804, big_icon = 42804, active_need = { { 1, 2 }, { { 4203, 3 }, { 10 } } },
    material = { { 4202 }, { 10 } }, exp_need = { { 1, 2, 3, 4 }, needs }, level_effect = effects(42301), passive_spell = { { 4202 }, { 1 } } },
}
