-- The festival: signing in, islands and their shop, and its games.

play "lib/fresh"
local purse = play "lib/purse"
local features = play "lib/features"
local MORE, GAMES = 5503, 4500
local DIAMONDS, POTION, HAMMERS, BERRIES, FIREWORKS = 2, 101, 4501, 4502, 4503
local panels, player, data = client.PanelManager.Instance, client.PlayerAvatar.Player, client.PlayerDataManager.Instance
local bag = data.BagData:GetBagData(1)
local function closes(panel)
  expect(function() return not panels:IsPanelShowing(panel) end, "the end of the panel " .. panel)
end
local function hasDot(activity) return data.ActivityData:GetActivity(activity):IsNotice() end
server.give(DIAMONDS, 200)

-- The strip opens on the page with something to draw.
expect(function() return client.GameData.Function.IsNotice(177) end, "the festival's red dot")
expect(function() return hasDot(1) end, "what its first page has to draw")
features.open(MORE)
stage "red dots"
tap "Festival"
see "Come each day of the festival"
see "Ends in"
wait(0.3)  -- the icons load
stage "festival"
see "Container_caidan/ScrollView_scrollView/mask/content/item_0/Image_sharedtishi"
local hammers = purse.owns(HAMMERS)
tap "Button_lingqujiangli"
see "Collected"
purse.has(HAMMERS, hammers + 5)
expect(function() return not hasDot(1) end, "the end of the activity's red dot")
gone "Container_caidan/ScrollView_scrollView/mask/content/item_0/Image_sharedtishi"
stage "signed in"

-- Three tabs.
tap "Deeds"
see "Beat 10 wolves"
stage "deeds"
tap "Swap shop"
see "Exchange"
wait(0.3)
stage "swaps"
tap "Islands"
see "Near islands"
stage "islands"

-- Both near islands, and the far ones open.
local function explore(island)
  tap(island)
  see "Explore for"
  tap "Button_queding"
  gone "Explore for"
end
explore "item_0/Container_ditu"
see "1/2"
local berries = purse.owns(BERRIES)
explore "item_0/Container_ditu"
see "You have explored this island already."
same(purse.owns(BERRIES), berries)
explore "item_1/Container_ditu"
see "Collect"
tap "Container_lianmengzhengba/Button_lingqujiangli"
see "Collected"

-- What the far ones take he has to buy in part.
tap "Far islands"
see "Cave"
stage "far islands"
server.spend(BERRIES, purse.owns(BERRIES) - 1)
purse.has(BERRIES, 1)
explore "item_0/Container_ditu"
see "Buy the missing Berries for 2 Diamonds?"
stage "berries are missing"
tap "Button_queding"
see "1/2"
expect(function() return player.money_diamond == 198 end, "the price of two berries")

-- The island shop.
server.give(BERRIES, 10)
tap "Shop"
see "2/2"
stage "the island shop"
hammers = purse.owns(HAMMERS)
tap "Container_duihuanshangdian/Container_jizihuodong/ScrollView_wupinliebiao/mask/content/item_0/Button_duihuanhui"
see "1/2"
purse.has(HAMMERS, hammers + 1)
tap "Container_duihuanshangdian/Button_anniuback"
closes(client.PanelName.ExploreExchangePanel)

-- One tap closes all.
tap "Button_shouchongguanbi"
closes(client.PanelName.ExploreMapPanel)
closes(client.PanelName.TimeLimitFestivalActivityTab)
closes(client.PanelName.SignInFestivalActivity)

local function game(name)
  features.open(GAMES)
  tap(name)
end

-- The wheel stops on what he gets, which is his from the start, and when the server refuses the draw.
game "Lucky wheel"
see "Turns left"
stage "wheel"
local wheel = panels:GetPanel(client.PanelName.LuckyLottery)
local function rests() expect(function() return wheel.IsPause end, "the wheel's rest") end
local potions = purse.owns(POTION)
tap "Button_kaishi"
expect(function() return not wheel.IsPause end, "the wheel's start")
purse.has(POTION, potions + 1)
same(wheel.IsPause, false)
rests()
expect(function() return data.ActivityData:GetActivity(5).RemainNum == 2 end, "a turn less")
stage "won"
server.loseTurns()
tap "Button_kaishi"
see "That is not due yet."
stage "refused"
rests()
tap "Button_shouchongguanbi"
closes(client.PanelName.LuckyLottery)

-- An egg, and a new board.
game "Egg hunt"
see "Plain egg"
see "Mira found"
stage "eggs"
tap "ScrollView_caidanliebiao/mask/content/item_0"
see "Not again today"
tap "Button_queding"
see "1/2 eggs"
stage "opened"
tap "Button_shuaxin"
tap "Button_queding"
see "Free boards: 2"
tap "Button_shouchongguanbi"
closes(client.PanelName.EggHittingActivity)

-- The sale.
game "Flash sale"
see "For diamonds"
wait(0.3)
stage "sale"
local chests = purse.owns(104)
tap "Container_xianshimiaosha/ScrollView_miaosha/mask/content/item_0/Button_goumai"
see "Pay 5"
tap "Button_queding"
purse.has(104, chests + 1)
see "49 of 50 left"
tap "Next round"
see "Soon"
gone "Sold out"
stage "the next round"
tap "Container_yulan/Button_close"
tap "Button_shouchongguanbi"
closes(client.PanelName.FlashSaleActivity)

-- Eleven fireworks, of which he lights one.
game "Fireworks"
see "Mira had luck"
stage "fireworks"
tap "+10"
see "110"
tap "Container_goumai/Button_goumai"
tap "Buy all the same"
purse.has(FIREWORKS, 11)
local cell = bag:GetItemInfoByItemId(FIREWORKS).GridPosition
client.Modules.Mgr.BagManager.Instance:RequestUseItem(cell, FIREWORKS, 1, 0, nil, 0)
purse.has(FIREWORKS, 10)
see "You got"
see(player.name .. " got")
stage "a firework"
