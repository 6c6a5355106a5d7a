-- The pet and the ride. A level counts ten stars for each stage; the first stage is 1. The server names a ride by its id
-- and its stage: 201.
local levels, effects, needs = {}, {}, {}
for level = 10, 30 do
  table.insert(levels, level)
  table.insert(effects, 52000 + level)
  table.insert(needs, level < 30 and 20 * (level - 8) or 0)
end

local function row(id, names, models, look)
  return { id = id, type = id, name = { { 1, 2, 3 }, names }, model = { { 1, 2, 3 }, models }, level_effect = { levels, effects },
           exp_need = { levels, needs }, material = { { 5201, 5202 }, { 10, 50 } }, special_materia = { 5211 },
           passive_spell = { { 11, 12 }, { 12, 20 } }, box = { 100, 160, 200 }, fx_height = 80, fx_scale = 1.5,
           show_params_in_ui = look }
end
return {
  row(1, { 52001, 52002, 52003 }, { 3001, 1001, 1003 }, { 0.85, 0, 0, 0, 160, 0 }),
  row(2, { 6221, 52004, 52004 }, { 501, 501, 501 }, { 1, 0, 0, 0, 135, 0 }),
}
