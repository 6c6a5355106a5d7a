local rows = {}
for vocation = 1, 3 do
  rows[vocation] = { id = vocation, vocation = vocation, vocation_level = 1, common_spell = { 101, 102, 103, 104 } }
end
return rows
