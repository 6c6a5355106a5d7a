-- The types of dress-ups, each with a level of its own.
local rows = {}
for type = 1, 6 do
  rows[type] = { id = type, type = type, name = 51009 + type, level_effect = { { 1, 2, 3 }, { 51301, 51302, 51303 } },
                 material_need = { { 0, 1, 2 }, { { 5141, 10 }, { 5141, 20 }, { 5141, 40 } } } }
end
return rows
