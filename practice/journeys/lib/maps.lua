-- The maps of the fields:  local maps = play "lib/maps";  maps.walkTo("Wolf run", 12, 51)

local maps = {}
local player = client.PlayerAvatar.Player

function maps.open()
  tap "Container_ditu"
  see "Container_xiaoditu"
end

function maps.walkTo(place, x, z)
  maps.open()
  see "Image_me"
  see "Back"
  stage "small map"
  tap(place)
  gone "Container_xiaoditu"
  expect(function() return math.abs(player.position.x - x) + math.abs(player.position.z - z) < 1 end, "the way to " .. place)
end

function maps.changeLine(line)
  maps.open()
  tap "Button_shanglacaidan"
  see("Line " .. line)
  stage "lines"
  tap("Line " .. line)
  expect(function() return player.curLine == line and player.isInSpace end, "the line " .. line)
  gone "LoadBar_bg"
end

-- `place` is the id of a row of world_map.
function maps.pick(place)
  maps.open()
  tap "ScrollView_menuList/mask/content/item_1"
  see "The world"
  wait(0.3)
  stage "world map"
  tap("place_" .. place)
  gone "The world"
end

function maps.travel(place, instanceId)
  maps.pick(place)
  entered(instanceId)
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
end

return maps
