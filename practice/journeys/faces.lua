-- The portrait out of the wardrobe: he sees it at once, and everybody who looks at him sees it, too. It outlives the
-- version that kept it as his first picture.

local isBack = ...
local HOOD, PIECE_OF_HOOD, FACES = 151, 51151, 5
local names = client.PanelName
local function shows(panel, place, picture)
  expect(function()
    local icon = client.PanelManager.Instance:GetPanel(panel).node:find(place .. "/Container_icon/holder")
    return icon:get("eng.Image").sprite.name == picture
  end, "the picture " .. picture)
end

if isBack then
  play "lib/enter"
  shows(names.MainUIField, "Container_main", "hood")
  same(client.PlayerAvatar.Player.head_picture, 1)
  return
end

play "lib/fresh"
shows(names.MainUIField, "Container_main", "sword")
server.give(PIECE_OF_HOOD, 1)
tap "Image_touxianggai"
tap "Wardrobe"
tap("Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_" .. FACES)
tap "Activate"
tap "Container_zhuangban/Container_tisheng/Button_chuandai"
see "Worn"
shows(names.MainUIField, "Container_main", "hood")
tap "Container_DressUpPanel/Container_top/Button_gunbi"
tap "Container_RoleInfoPanel/Container_top/Button_gunbi"

local other = server.company("Avatar", 1)
server.alter(other, { head_portrait_dress_id = HOOD })
expect(function() return client.TessikWorld.GetEntity(other).actor end, "another player")
client.PlayerAvatar.Player.lock_target_id = other
shows(names.PlayerHp, "Container_wanjiaxuetiao", "hood")
stage "two hoods"

server.set { head_picture = HOOD, head_portrait_dress_id = 0 }
answered()
restart("faces", true)
