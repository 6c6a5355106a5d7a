local floors = {}
for floor = 1, 20 do
  floors[floor] = { id = floor, reward = 4403, start_floor = math.max(floor - 2, 1), floor_next = { { 60, 120 }, { 4, 3 } } }
end
return floors
