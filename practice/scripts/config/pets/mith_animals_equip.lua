-- What the beasts wear: 13011 is the first part of level 1. Four pieces of a level are cast into one of the next.
local rows = {}
for level = 1, 5 do
  for part = 1, 5 do
    table.insert(rows, { id = 13000 + 10 * level + part, name = { 52040 + part }, type = 8, icon = 5230 + part, desc = { { 1 }, { 52046 } },
                         quality = math.min(level, 3), star = 0, subtype = part, level = level, level_need = 1, attr = 52400 + math.min(level, 4) })
  end
end
return rows
