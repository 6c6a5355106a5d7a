-- What closes with his tap uncovers what lay below it. Whoever taps twice by habit means nothing there: neither a thing
-- nor an icon.

play "lib/fresh"
local purse = play "lib/purse"
local panels, names, bags = client.PanelManager.Instance, client.PanelName, client.Modules.Mgr.BagManager.Instance
local STEEL_SWORD, FLAME_SWORD, GIFT, OTHER_GIFT = 1000012, 1000013, 552, 553

local function staysClosed(panel)
  answered()
  same(panels:IsPanelShowing(panel), false)
end

local function sellsNothing(place)
  doubleTap(place)
  gone "Container_ItemToolTips"
  answered()
  purse.has(STEEL_SWORD, 6)
end

-- The tooltip of what waits in his bag lies over the sale, which a tap on a sword is enough for.
server.give(STEEL_SWORD, 6)
server.give(GIFT, 1)
server.give(OTHER_GIFT, 1)
purse.has(OTHER_GIFT, 1)
client.ExtensionUtil.Show(names.BagSellPopup, bags:GetSellEquipList())
local sword = placeOf "ScrollView_chushouliebiao/mask/content/item_5"
see "Holds 50 gold."  -- five seconds after he has come
local close = placeOf "Container_ItemToolTips/Container_tips/Button_gunbitanchuang"
stage "a tooltip over the sale"
sellsNothing(sword)  -- beside it
tap "Container_ItemUseMultiPanel/Container_xinxitishi/Container_duopai/ScrollView_liebiao/mask/content/item_0"
sellsNothing { x = close.x, y = close.y + 12 }  -- the upper half of its X lies over a sword
tap "Container_ItemUseMultiPanel/Container_xinxitishi/Button_close"
tap "Container_BagSellPopupPanel/Container_yijianchushou/Button_gunbitanchuang"

-- "Wear" lies over another cell of the bag, which he would open for a key.
client.ExtensionUtil.Show(names.Bag, nil)
tap(purse.cellOf(FLAME_SWORD))
doubleTap "Wear"
purse.has(FLAME_SWORD, 0)
stage "worn"
staysClosed(names.BagUnlockPopup)
panels:ShowMainUI()

-- The chat's arrow lies over the icon of a feature, and the challenge of the main line over the stranger's wares.
for _, gift in ipairs { GIFT, OTHER_GIFT } do server.spend(gift, purse.owns(gift)) end
server.set { level = 25 }
see "Button_xiangou"
wait(1)
tap "Container_liaotian0"
doubleTap "Button_suohuianniu"
gone "Container_ChatPanel"
staysClosed(names.Lottery)
client.ExtensionUtil.Show(names.MainLineBoss)
see "Greyfang"
doubleTap "Challenge"
gone "Container_MainLineBossPanel"
staysClosed(names.MysteryMallPanel)
stage "a boss, and no wares"
