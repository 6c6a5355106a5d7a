-- The four appearance equipments. What feeds them is the same for all.
local levels = { { 1, 2, 3, 4, 5, 6 }, { 51001, 51002, 51003, 51004, 51005, 51006 } }
local function row(type, name, model, look)
  return { show_params_in_ui = { { 1, 2, 3 }, { look, look, look } },
           id = type, type = type, name = name, model = { model, model, model }, level_effect = levels,
           exp_need = { { 1, 2, 3, 4, 5 }, { 100, 200, 300, 400, 500 } }, material = { { 5161, 5162 }, { 10, 50 } },
           special_material = { 5111 }, passive_spell = { { 11, 12 }, { 2, 4 } } }
end
-- In the interface: scale, place (x, y), turn (x, y, z).
return {
  row(1, 6211, 401, { 2.2, 0, 0.3, 0, 0, 0 }), row(2, 51021, 411, { 1.2, 0, 0.3, 0, 0, 0 }),
  row(3, 51022, 441, { 2, 0, 0.3, -50, 90, 0 }), row(4, 51023, 431, { 2.6, 0, 0.3, -50, 0, 0 }),
}
