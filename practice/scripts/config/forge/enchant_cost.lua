-- The id is the stair * 10 + the locked lines.
local rows = {}
for stair = 1, 3 do
  for locked = 0, 3 do
    table.insert(rows, { id = stair * 10 + locked, locked_num = locked, enchant_common = { { 4702 }, { 1 + locked } },
                         enchant_special = { { 4702, 4703 }, { 1 + locked, 1 } },
                         enchant_perfect = { { 4702, 4704 }, { 1 + locked, 1 } } })
  end
end
return rows
