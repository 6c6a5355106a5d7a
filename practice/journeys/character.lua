-- The character sheet: wings grow, a shape, a fashion and a title are put on, and the realm rises.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local sheet = client.PlayerDataManager.Instance.RoleInfoDataManager
local WING, FLAME_WINGS, PARADE, HUNTER, GUEST, NEXT_REALM, PILL = 1, 1101, 102, 2, 3, 11, 5151
local FACES, PIECE_OF_HOOD = 5, 51151

local function wears(property, value)
  expect(function() return player[property] == value end, property .. " " .. value)
end
local function tab(index) tap("Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_" .. index) end

server.materials()
tap "Image_touxianggai"
see "Wardrobe"
see "Attack"
wait(1)
stage "character"
tap "All attributes"
see "Damage dealt"
stage "all attributes"
tap "Container_tips/Button_gunbitanchuang"

-- Wings: one feather, then a run that he stops, then one that ends with the feathers.
tab(WING)
see "0/100"
tap "Upgrade"
see "10/100"
tap "Automatic"
see "Lv.2"
tap "Stop"
wait(1)
local wings = sheet.RoleEquipmentDict[WING]
local level = wings.Level
same(level < 4, true)
stage "wings"
tap "Automatic"
see "Lv.4"
see "Automatic"
wait(1)
same(wings.Level, 4)
tap "Container_xianyu/Container_wupin0"
expect(function() return wings.SpecialMaterialList[1].used_num == 2 end, "the plumes")

tap "Container_tisheng/Button_huaxing"
tap "Flame wings"
tap "Activate"
tap "Container_huaxingjihuo/Button_chuandai"
wears("wing_dress_id", FLAME_WINGS)
see "Worn"
wait(0.5)
stage "shapes"
tap "Container_SwitchEquipmentShapePanel/Container_top/Button_gunbi"
tab(0)

-- The wardrobe: a fashion, which the world sees, its suit, and the level of all fashions.
tap "Wardrobe"
wait(0.5)
tap "Parade armour"
tap "Activate"
see "2/2"  -- the next level takes all that is left, and no other garment does
tap "Container_zhuangban/Container_tisheng/Button_chuandai"
wears("cloth_dress_id", PARADE)
wait(0.5)
stage "wardrobe"
server.give(PIECE_OF_HOOD, 1)
tab(FACES)
tap "Activate"
tap "Container_zhuangban/Container_tisheng/Button_chuandai"
see "Worn"
tab(0)
tap "Parade armour"
tap "Button_taozhuang"
see "Parade suit"
see "2/4"
stage "suit"
tap "Container_taozhuangxinxi/Button_gunbitanchuang"
tap "Overview"
tap "Button_yifufenjie"
see "25"
stage "breaking down"
tap "Container_zhuangbeifenjie/Button_kaishifenjie"
local fashions = sheet.RoleDressUpBaseDataDict[1]
local power = fashions.TotalFight
tap "Container_zhuangbanzonglan/Container_tisheng/Button_tisheng"
see "Lv.1"
same(fashions.TotalFight, power)  -- the level is for his attack, and no fashion brings any
stage "all fashions"
tap "Container_DressUpPanel/Container_top/Button_gunbi"

-- Titles: a new one has a dot and then stands above his head; another one runs out in a day, unless he gets it anew.
power = player.fight_force
server.title(HUNTER)
see "Wolf hunter"
expect(function() return player.fight_force > power end, "the power of his new title")
server.title(GUEST, 20 * 3600)
tap "Titles"
tap "Deeds"
tap "Wolf hunter"
tap "Container_info/Button_peidai"
see "Button_xiexia"
stage "titles"
tap "First steps"
tap "Guest of honour"
see "Ends in 0d 3h"
same(#client.PlayerDataManager.Instance.TitleData.NewTitleList, 0)
server.title(GUEST)
see "Ends in 0d 23h"
tap "Container_TitlePanel/Button_gunbitanchuang"

tap "Realm"
see "What it takes"
stage "realm"
local attack = player:GetAttribute(1)
tap "Advance"
wears("realm", NEXT_REALM)
tap "Container_jingjiejiemian/Container_biaoti/Button_gunbitanchuang"
see(("%d"):format(attack + 21))  -- the sheet below has followed; the fashion level has its share

-- The next realm takes more pills, and more power: its red dot comes with the last of the two.
server.give(PILL, 5)
expect(function() return client.PlayerDataManager.Instance.BagData:GetBagData(1):GetItemNum(PILL) >= 5 end, "the pills")
same(sheet:CheckRealmNotice(), false)
server.set { fight_force = 5000 }
see "Button_jingjie/sharedtishi"
tap "Container_RoleInfoPanel/Container_top/Button_gunbi"
see "Wolf hunter"
wait(1)
stage "dressed"
