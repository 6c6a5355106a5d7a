-- The other shapes of the appearance equipment.
local looks = { { 2.2, 0, 0.3, 0, 0, 0 }, { 1.2, 0, 0.3, 0, 0, 0 }, { 2, 0, 0.3, -50, 90, 0 }, { 2.6, 0, 0.3, -50, 0, 0 } }  -- as in wing.lua
local function row(id, type, name, icon, model, vocationLevel)
  return { show_params_in_ui = { { 1, 2, 3 }, { looks[type], looks[type], looks[type] } },
           id = id, type = type, name = name, icon_small = icon, model = { model, model, model },
           level_effect = { { 1, 2, 3 }, { 51101, 51102, 51103 } },
           material_need = { { 0, 1, 2 }, { { 5121, 1 }, { 5121, 2 }, { 5121, 4 } } }, vocation_level_limit = vocationLevel }
end
return {
  row(1101, 1, 51024, 5131, 402), row(1102, 1, 51025, 5130, 401, 1),
  row(1201, 2, 51026, 5132, 411),
  row(1301, 3, 51027, 5133, 441),
  row(1401, 4, 51028, 5134, 431),
}
