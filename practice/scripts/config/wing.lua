-- The four appearance equipments. What feeds them is the same for all.
local levels = { { 1, 2, 3, 4, 5, 6 }, { 51001, 51002, 51003, 51004, 51005, 51006 } }
local look = { 2.2, 0, 0.3, 0, 0, 0 }  -- in the interface
local function row(type, name, model)
  return { show_params_in_ui = { { 1, 2, 3 }, { look, look, look } },
           id = type, type = type, name = name, model = { model, model, model }, level_effect = levels,
           exp_need = { { 1, 2, 3, 4, 5 }, { 100, 200, 300, 400, 500 } }, material = { { 5161, 5162 }, { 10, 50 } },
           special_material = { 5111 }, passive_spell = { { 11, 12 }, { 2, 4 } } }
end
return { row(1, 6211, 401), row(2, 51021, 411), row(3, 51022, 441), row(4, 51023, 431) }
