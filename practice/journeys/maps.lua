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

-- On the line where he stands already nothing loads.
replace("PlayerAvatar.OnEnterSpaceResp", function() error "the map loads anew" end)
maps.open()
tap "Button_shanglacaidan"
see "Line 3"
tap "ScrollView_fenxianliebiao/mask/content/item_1"
gone "Line 3"
answered()
