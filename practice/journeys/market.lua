-- A market day: the player buys, opens a lock, sells, orders, and sells into an order.

play "lib/fresh"
local purse = play "lib/purse"
local features = play "lib/features"
local POTION, HERB = 101, 103
local PANEL = "Container_MarketPanel/"

local open = client.GameData.function_helper.OpenFunction

server.set { money_diamond = 1000 }
purse.hasDiamonds(1000)
open(89)
see "Choose a category"
see "3 on sale"
stage "the market"

-- The hint makes room for what he writes.
write(PANEL .. "Container_searchBox/Input_input", "Nothing")
see "Nothing"
gone "Name of an item"
rewrite(PANEL .. "Container_searchBox/Input_input", "")
tap "Choose a category"
see "Name of an item"

-- An offer without a lock.
local potions = purse.owns(POTION)
tap(PANEL .. "Container_xuanzhebuwei/ScrollView_wupinliebiao/mask/content/item_0")
local offers = PANEL .. "Container_baitan/Container_goumaishangpin/ScrollView_wupinliebiao/mask/content/item_"
see(offers .. "0")
stage "potions on sale"
tap(offers .. "1")
wait(0.5)
stage "an offer"
tap "Buy: 9"
purse.has(POTION, potions + 1)
purse.hasDiamonds(991)

-- One behind a lock: a wrong password first.
local function typePassword(digits)
  for digit in digits:gmatch "." do tap("Container_PasswordPanel/Container_shuzhijianshezhimima/Button_shuzi" .. digit) end
  tap "Container_PasswordPanel/Container_shuzhijianshezhimima/Button_queding"
end
local herbs = purse.owns(HERB)
tap(PANEL .. "ScrollView_zhuangbeimingzi/mask/content/item_1")
see "1 on sale"
tap(PANEL .. "Container_xuanzhebuwei/ScrollView_wupinliebiao/mask/content/item_0")
see "Locked"
tap(offers .. "0")
tap "Buy: 80"
see "What is its password?"
stage "a locked offer"
typePassword "111111"
see "The password is wrong."
tap(offers .. "0")
tap "Buy: 80"
typePassword "123456"
purse.has(HERB, herbs + 10)
purse.hasDiamonds(911)

-- Selling: two potions at the suggested price. Somebody buys them, and ten per cent are the tax.
tap(PANEL .. "Container_baitan/ToggleGroup_fenye/Toggle_1")
see "You have nothing on sale."
stage "the bag"
tap(PANEL .. "Container_baitan/Container_chushoushangpin/ScrollView_beibao/mask/content/item_0")
tap "To market"
local EDITOR = "Container_MarketOnSaleEditPanel/Container_shangjia/Container_mima/"
see "20\u{200b} (suggested)"
tap(EDITOR .. "Label_txtshuliang")
tap "Container_NumberInputPanel/Container_shuzhijian/Button_shuzi2"
stage "how many"
press "Return"
gone "Container_NumberInputPanel"
see "40\u{200b} (suggested)"
stage "the price of two"
tap(EDITOR .. "Button_shangjia")
see "It is on sale now."
purse.has(POTION, potions - 1)
gone "Container_MarketOnSaleEditPanel"
see(PANEL .. "Container_baitan/Container_chushoushangpin/Container_xuanzhebuwei/ScrollView_wupinliebiao/mask/content/item_0")
stage "on sale"
purse.hasDiamonds(947)
see "You have nothing on sale."

tap(PANEL .. "Container_baitan/ToggleGroup_fenye/Toggle_2")
see "-9"
see "40"
stage "the history"

-- A search by name finds what the classes hold.
tap(PANEL .. "Container_baitan/ToggleGroup_fenye/Toggle_0")
rewrite(PANEL .. "Container_searchBox/Input_input", "")
press "Return"
gone "Name of an item"
rewrite(PANEL .. "Container_searchBox/Input_input", "mana")
press "Return"
see "45"
gone "60"
stage "found by name"
tap(offers .. "0")
tap "Buy: 45"
purse.hasDiamonds(902)
see "There is nothing of that kind now."
features.back()

-- The other side: an order of his own, and one that he can serve.
open(89)
tap "Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_1"
see "by Miller"
stage "the orders"
local mana = purse.owns(102)
tap "Sell"
see "You get 36"
stage "selling into an order"
tap(PANEL .. "Container_chushou/Button_queding")
purse.has(102, mana - 2)
purse.hasDiamonds(938)

tap(PANEL .. "Container_qiugou/ToggleGroup_fenye/Toggle_1")
see "Choose a category"
rewrite(PANEL .. "Container_searchBox/Input_input", "What nobody can order")
press "Return"
wait(0.5)
see "Choose a category"
rewrite(PANEL .. "Container_searchBox/Input_input", "")
press "Return"
wait(0.5)
see "Choose a category"
tap(PANEL .. "Container_xuanzhebuwei/ScrollView_wupinliebiao/mask/content/item_0")
see "You pay"
see "20\u{200b} (suggested)"
stage "an order"

-- An order of somebody else ends: his numbers stay.
local FORM = PANEL .. "Container_qiugou/Container_woyaoqiugou/Container_qiugou/"
tap(FORM .. "Button_jia")
see "40\u{200b} (suggested)"
server.shortOrder()
wait(0.5)
see "40\u{200b} (suggested)"
tap(FORM .. "Button_jian")
see "20\u{200b} (suggested)"

-- Too high a price isn't ordered, though the keypad still lies open. Nor is it taken for the next item.
local function typePrice(digits)
  tap(FORM .. "Container_zongjia")
  for digit in digits:gmatch "." do tap(PANEL .. "Container_shuzhijianjiage/Container_content/Button_shuzi" .. digit) end
end
local order = placeOf(FORM .. "Button_shangjia")
typePrice "499"
see "499"
stage "the price of an order"
tap(order)
see "The price is too high"
answered()
purse.hasDiamonds(938)
tap(FORM .. "Button_chongzhi")
see "20\u{200b} (suggested)"

-- The answer to an order leaves him the next one, which he has begun by then.
local line = client.TessikEngine.RPC.ServerProxy.Instance
line.pauseHandleData = true
doubleTap(FORM .. "Button_shangjia")
tap(FORM .. "Button_jia")
line.pauseHandleData = false
see "Your order stands."
answered()
purse.hasDiamonds(918)
see "40\u{200b} (suggested)"
potions = purse.owns(POTION)
purse.has(POTION, potions + 1)  -- somebody had one

-- Whoever passes by buys, too, but on one day the townspeople spend no more than 100 diamonds on his goods.
local manager, data = client.Modules.Mgr.MarketManager.Instance, client.PlayerDataManager.Instance.MarketData
local function haveOnSale(count)
  expect(function() return #data:GetMyOnSaleInfo() == count end, count .. " offers of his own")
end
server.give(POTION, 4)
manager:PutOnSale(0, POTION, 3, 60, "")
haveOnSale(1)
server.passBy()
haveOnSale(0)
manager:PutOnSale(0, POTION, 1, 20, "")
haveOnSale(1)
server.passBy()
wait(0.5)
haveOnSale(1)
