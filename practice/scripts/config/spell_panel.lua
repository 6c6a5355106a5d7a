local rows = {}
for vocation = 1, 3 do rows[vocation] = { id = vocation, spell = { 101, 102, 103, 104 }, passive_spell = { 1, 2 } } end
return rows
