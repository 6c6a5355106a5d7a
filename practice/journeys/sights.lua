-- What is shown and what is not: too many players, the details of the map, a wall before the hero; and a screenshot.

play "lib/fresh"
local find, tool = client.TessikWorld.GetEntity, client.Common.Utils.TessikGOTool
local hero = client.PlayerAvatar.Player
expect(function() return hero.actor and not client.GameSceneManager.GetInstance().inLoading end, "the meadow")

local others = {}  -- stronger than anybody who lives there
for number = 1, 30 do others[number] = server.company("Avatar", 1000 + number) end
local function areShown(first, last)
  expect(function()
    for number = 1, last do
      if find(others[number]).actorVisible ~= (number >= first) then return false end
    end
    return true
  end, "the ten strongest")
end
areShown(21, 30)
wait(1)
stage "ten of thirty"
server.remove(table.remove(others))
areShown(20, 29)
for _, id in ipairs(others) do server.remove(id) end

local map = client.GameSceneManager.GetInstance().sceneGameObjects[1]
for _, quality in ipairs { 1, 3 } do
  client.PlayerDataManager.Instance.SettingData:SetSettingValue(client.SettingType.RenderQuality, quality)
  same(tool.FindChildByName(map, "flowers") ~= nil, quality == 3)
end

local wall = tool.FindInChild("BlockTransparent", map, "BlockTransparents/wall_long")
server.travel(1, 31, 42)
expect(function() return wall._IsBlock end, "the wall seen through")
stage "behind the wall"
server.travel(1, 31, 38)
expect(function() return not wall._IsBlock end, "the wall as it was")

local shot
tool.ScreenShot(0, 0, 64, 32, "", function(texture) shot = texture end)
expect(function() return shot end, "the screenshot")
