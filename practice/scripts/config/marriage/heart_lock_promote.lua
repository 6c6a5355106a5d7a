-- Twelve levels: the ten steps of the first stage, and two of the next. The client finds the last row by its id.
local TOP = 12
local rows = {}
for level = 0, TOP do
  table.insert(rows, { id = level, level = level, equip_id = 9999999, quality = level > 10 and 5 or 4, icon = 42803,
                       effect = level > 0 and 42000 + level or 0, love_effect = level > 0 and 42100 + level or 0,
                       exp_need = level < TOP and 40 * math.max(level, 1) or 0, material = { { 4201 }, { 10 } } })
end
return rows
