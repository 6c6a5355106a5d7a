-- Creatures of every kind come, are hurt, die and go; the next monster is the old object under a new id.

play "lib/fresh"
local find = client.TessikWorld.GetEntity

local function standing(id)
  expect(function() return math.abs(find(id).actor.position.y) < 0.1 end, "its model on the ground")
  return find(id)
end

local ids = {}
for number, kind in ipairs { "Monster", "Monster", "Avatar", "Puppet", "Robot" } do
  ids[number] = server.company(kind, number)
  same(standing(ids[number]).entityType, kind)
end
wait(1)
stage "a crowd"

local monster = find(ids[1])
local model = monster.actor
for _, id in ipairs(ids) do
  server.alter(id, { cur_hp = 40 })
  expect(function() return find(id).cur_hp == 40 end, "the wound")
  server.alter(id, { cur_hp = 0, state_cell = 1 })
  expect(function() return find(id):IsDeath() end, "its death")
end
wait(1)
stage "all dead"

for _, id in ipairs(ids) do
  server.remove(id)
  expect(function() return not find(id) end, "its leaving")
end
wait(6)

local again = { standing(server.company("Monster", 1)), standing(server.company("Monster", 3)) }
same(again[1] == monster or again[2] == monster, true)
same(again[1].actor == model or again[2].actor == model, true)
for _, one in ipairs(again) do same(one:IsDeath(), false) end
wait(1)
stage "back again"

local hero = client.PlayerAvatar.Player
server.set { weapon_dress_id = 211, wing_dress_id = 0 }
server.set { weapon_dress_id = 311, wing_dress_id = 1 }
server.set { active_ride_id = 201 }
expect(function() return hero.controlActor ~= hero.actor end, "his mount")
expect(function() return hero.ride_id == 201 end, "what the others see")
wait(1)
stage "mounted, with another weapon and wings"
server.set { active_ride_id = 0 }
expect(function() return hero.controlActor == hero.actor end, "his feet on the ground")
