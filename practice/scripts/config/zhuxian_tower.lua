local floors = {}
for floor = 1, 6 do floors[floor] = { id = floor, instance_id = 200 + floor } end
return floors
