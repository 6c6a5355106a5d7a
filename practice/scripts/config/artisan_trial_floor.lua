local floors = {}
for floor = 1, 20 do
  floors[floor] = { id = floor, reward = 2, start_floor = math.max(floor - 2, 1), floor_next = { { 60 }, { 1 } } }
end
return floors
