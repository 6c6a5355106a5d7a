-- Whoever taps on hasn't noticed yet that the same place costs more now, or does something else. So that button rests.

play "lib/fresh"
local purse = play "lib/purse"
local functions = client.GameData.function_helper
local data, panels = client.PlayerDataManager.Instance, client.PanelManager.Instance
local BLESSINGS, HUNT, BABIES, EGG_HUNT, MARKET = 105, 114, 169, 238, 89
local KEY, BONE, BABY, MILK = 4601, 5201, 4203, 4202

local function open(id) functions.Navigate(functions.GetFunction(id), {}) end

-- Three more taps within a second and a half, each with the time to read, but not to notice.
local function tapOn(place)
  for _ = 1, 3 do
    wait(0.4)
    hold(place, 0.1)
  end
  answered()
end

server.set { money_diamond = 1000, money_gold = 5000 }

-- "Activate" becomes "Automatic", which feeds.
server.petFood(50)
client.ExtensionUtil.Show(client.PanelName.Pet, 1)
tap "Container_chongwu/Container_shengjixinxi/Button_huaxing"
see "Ogre cub"
local activate = placeOf "Activate"
hold(activate, 0.1)
tapOn(activate)
stage "a new shape"
purse.has(BONE, 50)
wait(1)
hold(activate, 0.1)
expect(function() return purse.owns(BONE) < 50 end, "its meal")
panels:CloseAllShowPanel()

-- So it does for a baby, once he is married.
server.befriend("Anna", 300)
expect(function() return #data.FriendData.myFriendList == 1 end, "his friend")
client.Modules.Mgr.MarryManager.Instance:MarriagePropose(data.FriendData.myFriendList[1], 2)
see "You are married!"
panels:CloseAllShowPanel()
server.give(BABY, 1)
server.give(MILK, 50)
answered()
local milk = purse.owns(MILK)
open(BABIES)
activate = placeOf "Activate"
hold(activate, 0.1)
tapOn(activate)
stage "a baby"
purse.has(MILK, milk)
wait(1)
hold(activate, 0.1)
expect(function() return purse.owns(MILK) < milk end, "its milk")
panels:CloseAllShowPanel()

-- The price of the second blessing, where he doesn't want to be asked today.
client.UIUtils.CheckTodayAgain(client.LocalName.ParyDiamondCostGold, "Pray for diamonds?", function() end)
tap "Toggle_pingbi"
tap "Button_queding"
gone "Pray for diamonds?"
server.set { money_diamond = 1000 }
purse.hasDiamonds(1000)
open(BLESSINGS)
local pray = placeOf "Pray for free"
hold(pray, 0.1)
tapOn(pray)
stage "a blessing"
purse.hasDiamonds(1000)
wait(1)
hold(pray, 0.1)
purse.hasDiamonds(995)
panels:CloseAllShowPanel()

-- A new board of eggs, after the last free one. It asks about the golden egg, but names no price.
open(EGG_HUNT)
local renew = placeOf "Button_shuaxin"
for left = 2, 0, -1 do
  hold(renew, 0.1)
  tap "Button_queding"
  if left > 0 then see("Free boards: " .. left) end
end
tapOn(renew)
stage "eggs"
gone "Button_queding"
purse.hasDiamonds(995)
panels:CloseAllShowPanel()

-- An order for less than the suggested price, which the form names again for the next one. A price of his own ends the
-- rest at once.
local FORM = "Container_MarketPanel/Container_qiugou/Container_woyaoqiugou/Container_qiugou/"
local function orderFor15()
  tap(FORM .. "Container_zongjia")
  for digit in ("15"):gmatch "." do tap("Container_shuzhijianjiage/Container_content/Button_shuzi" .. digit) end
  tap "OK"
  local order = placeOf(FORM .. "Button_shangjia")
  hold(order, 0.1)
  return order
end
functions.OpenFunction(MARKET)
tap "Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_1"
see "by Miller"
tap "Container_MarketPanel/Container_qiugou/ToggleGroup_fenye/Toggle_1"
tap "Container_MarketPanel/Container_xuanzhebuwei/ScrollView_wupinliebiao/mask/content/item_0"
see "20\u{200b} (suggested)"
tapOn(orderFor15())
stage "an order"
purse.hasDiamonds(980)
orderFor15()
purse.hasDiamonds(965)
see "20\u{200b} (suggested)"
orderFor15()
purse.hasDiamonds(950)
panels:CloseAllShowPanel()

-- The next draw, which takes the place of the free one: his first tap closes what he has won.
server.give(KEY, 20)
answered()
local keys = purse.owns(KEY)
functions.OpenFunction(HUNT)
local draw = placeOf "For free"
hold(draw, 0.1)
tapOn(draw)
stage "a free draw"
purse.has(KEY, keys)
