-- A handful of things each day, and more for whoever comes often.
local days, rewards = {}, { [2] = 4603, [7] = 4604, [14] = 4603, [21] = 4604 }
for day = 1, 31 do
  local item = day % 7 == 0 and { { 104 }, { 1 } } or { { 101 + day % 3 }, { 2 } }
  days[day] = { id = day, day = day, day_rewards = item, accumulate_rewards = rewards[day] }
end
return days
