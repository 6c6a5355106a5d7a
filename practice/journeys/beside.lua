-- Beside a window, a part of what lies below it can still be seen. A tap there means nothing: it would mark a piece that is
-- then fed, cost another challenge, or apply to another guild.

play "lib/fresh"
local features, purse, tips = play "lib/features", play "lib/purse", play "lib/tips"
local panels, open = client.PanelManager.Instance, client.GameData.function_helper.OpenFunction
local MORE, JOIN, MARKET, GROWTH = 5503, 88, 89, 170
local SWORD, FLAME_SWORD, POTION, CHEST = 1000011, 1000013, 101, 104

-- A tap that counts: he has had the time to read the window.
local function tapBeside(place, dx, touch)
  wait(0.5)
  touch = touch or tap
  touch { x = place.x + (dx or 0), y = place.y }
  answered()
end

-- Each time his finger rests: 0.3 s lie between the two presses.
local function slowDoubleTap(place) doubleTap(place, 0.2) end

-- The whole field of a filter unfolds it. A tap beside the list folds it, and changes no mark; nor does a double tap.
local function keepsItsMarks(view, piece, sum)
  see(sum)
  local beside = placeOf(view .. piece)
  for _, filter in ipairs { "Container_pinzhishaixuan/", "Container_jiejishaixuan/" } do
    for _, touch in ipairs { tap, doubleTap, slowDoubleTap } do
      tap(view .. filter .. "Label_txtxuanzetiaojian")
      see(view .. filter .. "ScrollView_tiaojianliebiao")
      tapBeside(beside, 0, touch)
      gone(view .. filter .. "ScrollView_tiaojianliebiao")
      see(sum)
    end
  end
end

server.give(SWORD, 6)
server.set { level = 5 }
answered()
client.ExtensionUtil.Show(client.PanelName.PetEquipmentDevour, 1)
keepsItsMarks("Container_tunshi/", "ScrollView_zhuangbeiliebiao/mask/content/item_5", "70")
local feed = placeOf "Feed"
tap "Container_tunshi/Container_pinzhishaixuan"
tapBeside(feed, 0, doubleTap)  -- by habit, to fold the list
see "70"
panels:ShowMainUI()

-- A short tooltip ends below its text: there a tap closes it.
client.ExtensionUtil.Show(client.PanelName.Bag, nil)
tap(purse.cellOf(POTION))
local use = placeOf "Use"
tapBeside { x = use.x - 300, y = use.y - 80 }
gone "Container_ItemToolTips"

-- "You have gained" closes by a tap on its frame, too. What lay below that, he hasn't seen.
local sword = placeOf(purse.cellOf(FLAME_SWORD))
tap(purse.cellOf(CHEST))
tap "Use"
see "You have gained"
stage "gained"
tapBeside(sword, 0, slowDoubleTap)
gone "You have gained"
gone "Wear"
panels:ShowMainUI()

server.growth()
client.ExtensionUtil.Show(client.PanelName.Seals)
tap "Container_beibaoge/Button_yijianfenjie"
keepsItsMarks("Container_yijianfenjie/Container_yijianfenjie/", "ScrollView_beibao/mask/content/item_12", "20")
stage "seals"
panels:ShowMainUI()

-- After a victory he may hold the place of his opponent. So nobody is chosen, also before the new places have come.
features.open(MORE)
tap "Arena"
tap "Container_ArenaPanel/Container_qingyunduijue/ScrollView_duijueliebiao/mask/content/item_0"
local challenge = placeOf "Challenge"
tap(challenge)
see "You climb to place"
tapBeside(challenge)
tips.never "Choose an opponent"
stage "arena won"
local line = client.TessikEngine.RPC.ServerProxy.Instance
line.pauseHandleData = true
press "Escape"
gone "You climb to place"
tap(challenge)
see "Choose an opponent"
line.pauseHandleData = false
panels:ShowMainUI()

open(JOIN)
local apply = placeOf "Container_jiarulianmeng/ScrollView_lianmeng/mask/content/item_0/Button_shenqing"
tap "Container_jiarulianmeng/Button_chuangjian"
see "Too little"
tapBeside(apply, 62)
gone "Applied"
stage "founding a guild"
panels:ShowMainUI()

server.set { money_diamond = 5 }
client.Modules.Mgr.MarketManager.Instance:IWantToBuy(POTION, 1, 5)
open(MARKET)
tap "Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_1"
see "by Miller"
local withdraw = placeOf "Withdraw"  -- beside his own order
tap "Sell"
see "You get 36"
tapBeside(withdraw, 40)
stage "selling into an order"
gone "Container_MessageBox"
panels:ShowMainUI()

features.open(GROWTH)
tap "Handbook"
local wolf = placeOf "Wolf"
tap "All bonuses"
see "Container_HandbookPanel/Container_shuxing"
tapBeside(wolf, -40)
stage "bonuses of the cards"
gone "Container_HandbookCardPanel"
panels:ShowMainUI()

features.open(MORE)
tap "Festival"
tap "Islands"
local island = placeOf "item_0/Container_ditu"
tap "item_0/Image_jiangicon"
see "What it may bring"
tapBeside(island, -130)
stage "what an island may bring"
gone "Explore for"
