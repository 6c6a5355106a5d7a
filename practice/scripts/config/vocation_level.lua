-- Each level brings more passive skills and attributes.
local passive = { {}, { 1 }, { 1, 2 }, { 1, 2 }, { 1, 2 } }
local effects = { 4741, 4742, 4752, 4752, 4752 }
local rows = {}
for vocation = 1, 3 do
  for level = 1, 5 do
    table.insert(rows, { id = (level - 1) * 10 + vocation, vocation = vocation, vocation_level = level, name = 51160 + level,
                         effect_id = effects[level], common_spell = { 101, 102, 103, 104 }, passive_spell = passive[level] })
  end
end
return rows
