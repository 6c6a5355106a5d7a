-- The other shapes of the pet and the ride.
local function row(id, type, name, icon, model)
  return { id = id, type = type, name = name, icon = icon, model = model, sort = id, active_need = { { 5221 }, { 2 } },
           level_effect = { { 1, 2, 3, 4, 5 }, { 52101, 52102, 52103, 52104, 52105 } },
           exp_need = { { 1, 2, 3, 4 }, { 100, 200, 300, 400 } }, material = { { 5201, 5202 }, { 10, 50 } },
           passive_spell = { { 11, 12 }, { 1, 3 } }, unlock_des = 52023, show_params_in_ui = { 1, 0, 0, 0, 160, 0 },
           box = { 100, 160, 200 }, fx_height = 80, fx_scale = 1.5, star_material = { { 1, 2, 3 }, { { 5222, 1 }, { 5222, 2 }, { 5222, 4 } } },
           star_effect = { { 1, 2, 3 }, { 52201, 52202, 52203 } } }
end
return { row(2001, 1, 52005, 5212, 1002), row(2101, 2, 52006, 5211, 501) }
