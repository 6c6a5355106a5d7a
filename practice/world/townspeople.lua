-- Who lives at the first square. What they answer stands with each feature; the manual: server/lua/people.lua.

local meadow = 1
local tunic, dress = 103, 104

settle("Anna", meadow, 15, 28.5, { vocation = 2, cloth_dress_id = dress, level = 24, vip_level = 1 })
settle("Bertram", meadow, 13.5, 30, { vocation = 1, cloth_dress_id = tunic, level = 31, vip_level = 3 })
settle("Clara", meadow, 14, 33, { vocation = 3, cloth_dress_id = dress, level = 18 })
local dorian = settle("Dorian", meadow, 16.5, 35, { vocation = 1, cloth_dress_id = tunic, level = 45, vip_level = 5 })
settle("Edda", meadow, 18, 37, { vocation = 2, cloth_dress_id = dress, level = 9 })
settle("Falk", meadow, 12, 31.5, { vocation = 1, cloth_dress_id = tunic, level = 60, vip_level = 8 })

-- In earlier worlds he was an archer.
function on.start() dorian.entity:set { vocation = 1, weapon_dress_id = tables.create_player[1].weapon } end

-- Who lay on the ground when the server ended has got up since.
function on.start()
  for _, person in ipairs(townspeople()) do person:revive() end
end

-- Who has been struck down gets up again, and walks home unless he is away.
function habits.OnDieResp(person)
  after(5, function()
    person:revive()
    if person.map == person.home.map then person.entity:move(person.home.x, person.home.y) end
  end)
end
