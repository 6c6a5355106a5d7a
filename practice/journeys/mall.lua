-- A purse of diamonds in the mall: potions of which only so many are sold, a dear chest, and a VIP card.

play "lib/fresh"
local purse = play "lib/purse"
local MALL = 67
local POTION, KEY, CHEST, CARD = 101, 103, 104, 2101

local open = client.GameData.function_helper.OpenFunction
local function offer(place) return "Container_MallPanel/ScrollView_wupinliebiao/mask/content/item_" .. place end

server.set { money_diamond = 1000, money_bind_diamond = 100 }
purse.hasDiamonds(1000)
local potions, chests = purse.owns(POTION), purse.owns(CHEST)
open(MALL)
see "The limits begin anew every week."
see "10/10 left"
wait(0.5)
stage "the mall"

tap(offer(0))
see "Buy"
for _ = 1, 4 do tap "Button_jia" end
see "25"
tap "Container_shuliang/Label_txtgoumaishuliang"
tap "Container_NumberInputPanel/Container_shuzhijian/Button_shuzi3"
see "15"
press "Escape"  -- what the keypad has shown is bought, whichever way it closes
gone "Container_NumberInputPanel"
stage "three of an offer"
tap "Buy"
see "This costs diamonds."
tap "Buy all the same"
see "Healing potion x3"
purse.has(POTION, potions + 3)
purse.hasDiamonds(985)
see "7/10 left"
server.endDay(7)
see "10/10 left"

-- A dear chest is asked about first.
tap "Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_1"
see "600"
tap(offer(0))
tap "Buy"
tap "Buy all the same"
see "Spend 600"
stage "a dear purchase"
tap "Button_queding"
purse.has(CHEST, chests + 1)
purse.hasDiamonds(385)

-- From level 20 on a stranger sells for less than the mall. A second tap, before the answer, buys nothing; other goods
-- needn't wait for it.
server.set { level = 30, vip_right_level = 1 }
expect(function() return client.PlayerAvatar.Player.vip_right_level == 1 end, "the VIP card")
local keys = purse.owns(KEY)
for _, item in ipairs { POTION, POTION, KEY } do
  local goods = client.PlayerDataManager.Instance.MallDataManager:GetMallDataByItemId(item)
  client.Modules.Mgr.MallManager.Instance:RequireBuyMallItem(goods.Version, goods.Id, goods.ItemID, 1)
end
purse.has(KEY, keys + 1)
purse.has(POTION, potions + 4)
wait(0.5)
purse.has(POTION, potions + 4)
local cards = purse.owns(1201)
tap "Container_MallPanel/Container_top/Button_gunbi"
client.ExtensionUtil.Show(client.PanelName.MysteryMallPanel)
see "5/5 left"
wait(0.5)
stage "the stranger's wares"
tap "Container_middleCenter/ScrollView_chongzhi/mask/content/item_0/Button_lingqu"
see "Only 5 for each player"
tap "Buy"
purse.has(1201, cards + 1)
see "4/5 left"

-- The mall also has the ticket that a sweep takes: who lacks it is offered one.
client.ExtensionUtil.Close(client.PanelName.MysteryMallPanel)
server.stars(3, 3)
play("lib/hall").open()
tap "Sweep"
see "0/1"
tap "Confirm"
tap "Container_MessageBox/Container_middleCenter/Button_queding"
see "1/1"
tap "Confirm"
see "Container_CopyResultPanel"
