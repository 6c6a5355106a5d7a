-- He walks by the small map, changes his line, and changes fields by the world map.

play "lib/fresh"
local maps = play "lib/maps"

maps.walkTo("Wolves, Lv. 1", 12, 51)

maps.pick(2) -- too early
wait(1)
same(client.GameSceneManager.GetInstance().curInstanceID, 1)

server.set { level = 3 }
maps.travel(2, 4)
stage "on the heath"
maps.walkTo("Two ogres", 30, 15)
maps.changeLine(2)
