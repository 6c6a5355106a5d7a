-- What equipment is worth as food, by quality and star, and as a gift to the guild.
local rows = {}
for stairs = 1, 2 do
  for quality = 1, 7 do
    for star = 0, 3 do
      table.insert(rows, { id = #rows + 1, quality = quality, equ_star = star, stairs = stairs,
                           exp = 10 * quality * (star + 1), donate_score = 50 })
    end
  end
end
return rows
