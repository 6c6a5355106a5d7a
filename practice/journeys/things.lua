-- The player picks a drop, gets loot, steps into a trap and takes a portal.

play "lib/fresh"
local walk = play "lib/walk"
local world = client.TessikWorld

local flights = 0
client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("DropItemEvents_END_PICK_UP", function() flights = flights + 1 end)

local drop = server.first("DropItem")
expect(function() return world.GetEntity(drop.id):IsLoaded() end, "the drop's model")
stage "a drop lies there"
walk.to(drop.x, drop.y)
expect(function() return flights == 1 and not world.HasEntity(drop.id) end, "the drop's flight")
same(server.picks(), 1)

server.spray { 1, 7, 7 }
wait(1)
stage "loot sprays"
expect(function() return flights == 4 end, "the loot's flight")
same(server.picks(), 4)

local trap = server.first("Trap")
same(trap.victims, 0)
walk.to(trap.x + 0.5, trap.y)
wait(1)
answered()  -- the server has heard of it
same(server.first("Trap").victims, 1)
stage "in the trap"

local portal = server.first("CombatPortal")
walk.to(portal.x, portal.y - 2.5)
wait(1)
stage "before the portal"
tap { x = 360, y = 900 }  -- above the player, who stands in the middle of the screen
expect(function() return client.GameSceneManager.GetInstance().curMapID == 4 and walk.player.isInSpace end, "the heath")
stage "through the portal"
