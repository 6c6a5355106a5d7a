-- Whoever taps twice by habit pays nothing that he hasn't read: the second tap isn't for what has come under his finger.

play "lib/fresh"
local features, purse = play "lib/features", play "lib/purse"
local HUNT, MALL, FIREWORKS = 114, 67, 203

local function hasPaidNothing()
  answered()
  same(client.PlayerAvatar.Player.money_diamond, 1000)
  same(client.PlayerAvatar.Player.money_bind_diamond, 100)
end

server.set { money_diamond = 1000, money_bind_diamond = 100 }
purse.hasDiamonds(1000)

-- On a slow line, the second tap comes right behind the answer.
local function tapUntilAnswered(target)
  local place, line = placeOf(target), client.TessikEngine.RPC.ServerProxy.Instance
  line.pauseHandleData = true
  tap(place)
  wait(0.6)
  line.pauseHandleData = false
  wait(0.1)
  tap(place)
  answered()
end

-- "Create a team" turns into "Recruit", which calls all the world.
for _, touch in ipairs { doubleTap, tapUntilAnswered } do
  client.ExtensionUtil.Show(client.PanelName.Team, nil)
  touch "Create a team"
  see "Recruit"
  answered()
  tap "Container_TeamPanel/Container_paimingjiangli/Button_gunbitanchuang"
  gone "team for"
  stage "no call"
  client.Modules.Mgr.TeamManager.Instance:LeaveTeam()
  answered()
end

-- "Wear" turns into "Take off".
local SHAPES, FLAME_WINGS = 55, 1101
server.materials()
client.ExtensionUtil.Show(client.PanelName.SwitchEquipmentShape, client.GameData.function_helper.GetFunction(SHAPES))
tap "Flame wings"
tap "Activate"
tapUntilAnswered "Container_huaxingjihuo/Button_chuandai"
same(client.PlayerAvatar.Player.wing_dress_id, FLAME_WINGS)
client.PanelManager.Instance:ShowMainUI()

-- The result of a sweep closes with each tap on "Sweep again", and is back at once. A double click sweeps once.
local hall, TICKET, GOLD = play "lib/hall", 4401, 400
server.stars(3, 3)
server.give(TICKET, 3)
hall.open()
hall.sweep()
local sweep = placeOf "Sweep again"
local gold = client.PlayerAvatar.Player.money_gold
doubleTap(sweep)
answered()
same(client.PlayerAvatar.Player.money_gold, gold + GOLD)
wait(0.5)
tap(sweep)
expect(function() return client.PlayerAvatar.Player.money_gold == gold + 2 * GOLD end, "another sweep")
hall.closeSweepResult()
hall.close()

-- Without keys, the treasure hunt offers to buy them.
features.open(HUNT)
see "Draws: 0/500"
doubleTap "Container_goumai1/Button_goumai"
see "Container_LotteryBuyKeyPanel"
gone "Buy all the same"
stage "no keys"
hasPaidNothing()
client.PanelManager.Instance:CloseAllShowPanel()

-- The mall asks about a dear chest; its question lies over the offer's button.
client.GameData.function_helper.OpenFunction(MALL)
tap "Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_1"
see "600"
tap "Container_MallPanel/ScrollView_wupinliebiao/mask/content/item_0"
local buy = placeOf "Buy"
doubleTap { x = buy.x - 60, y = buy.y }
see "Buy all the same"
doubleTap "Buy all the same"
see "Spend 600"
stage "a dear purchase"
hasPaidNothing()

-- An answer that he has had the time to read counts.
tap "Button_queding"
purse.hasDiamonds(400)
client.PanelManager.Instance:CloseAllShowPanel()

-- Another profession is asked about three times.
client.ExtensionUtil.Show(client.PanelName.ReplaceVocation, nil)
tap "Container_ReplaceVocationPanel/Container_middleCenter/Button_queding"
see "gems are kept"
doubleTap "Container_ReplaceVocationTipsPanel/Container_middleCenter/Button_queding"
see "Is that right"
client.PanelManager.Instance:CloseAllShowPanel()

-- What he means gets through, however quick he is: a thing, "Use", the same thing again, "Use".
client.ExtensionUtil.Show(client.PanelName.Bag, nil)
local POTION = 101
local potions = purse.owns(POTION)
server.set { cur_hp = 100 }  -- nobody drinks them without wounds
expect(function() return client.PlayerAvatar.Player.cur_hp == 100 end, "his wounds")
local cell = placeOf(purse.cellOf(POTION))
tap(cell)
local use = placeOf "Use"
for _ = 1, 3 do
  tap(use)
  wait(0.25)
  tap(cell)
  wait(0.25)
end
purse.has(POTION, potions - 3)
client.PanelManager.Instance:CloseAllShowPanel()

-- So do the winnings of a hunt.
local KEY, DRAW = 4601, 9
server.give(KEY, 10 * DRAW)
client.GameData.function_helper.OpenFunction(HUNT)
tap "Container_goumai1/Button_goumai"
local again = placeOf "Draw again"
local keys = purse.owns(KEY)
for _ = 1, 8 do
  tap(again)
  wait(0.1)
  see "Draw again"
  wait(0.3)
end
purse.has(KEY, keys - 8 * DRAW)
wait(0.5)
doubleTap(again)
answered()
purse.has(KEY, keys - 9 * DRAW)
client.PanelManager.Instance:CloseAllShowPanel()

-- The X of an item's tooltip lies over what buys it.
client.GameData.function_helper.OpenFunction(FIREWORKS)
tap "+10"
see "110"
tap "Container_FireworksActivityPanel/Container_yanhuashengdain/Container_wupin"
doubleTap "Container_ItemToolTips/Container_tips/Button_gunbitanchuang"
gone "Container_ItemToolTips"
answered()
gone "Buy all the same"
purse.hasDiamonds(400)
stage "nothing bought"
