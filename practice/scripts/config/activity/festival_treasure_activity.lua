-- The same for every level on each day of the week.
local rows = {}
for day = 1, 7 do
  rows[day] = { id = day, day = day, open_time = { 1200, 1300, 2000, 2100 }, instance = 2801, level = { 1, 999 },
                reward1 = 4513, reward2 = 4511, reward3 = 4512 }
end
return rows
