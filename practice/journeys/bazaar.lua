-- The rest of the festival: sets, hot points, draws, its dungeons, shares of a prize, coupons, and money that comes back.

play "lib/fresh"
server.set { level = 10 }
local purse = play "lib/purse"
local features = play "lib/features"
local MORE, GAMES = 5503, 4500
local DIAMONDS, BERRIES, SHARES = 2, 4502, 17
local data, names = client.PlayerDataManager.Instance, client.PanelName
local shoot, leave = features.shoot, features.leave
local line = client.TessikEngine.RPC.ServerProxy.Instance
expect(function() return data.ActivityData:GetActivity(1) end, "the activities")
server.give(DIAMONDS, 1000)
server.give(101, 2)
server.give(102, 2)

-- Travelling earns hot points.
for _, map in ipairs { 4, 1 } do
  server.travel(map)
  expect(function() return client.GameSceneManager.GetInstance().curMapID == map end, "the map " .. map)
  gone "LoadBar_bg"
end

features.open(MORE)
tap "Festival"
see "Ends in"
local function moreTabs()
  drag("Container_caidan/ScrollView_scrollView/mask", -400, 0, 0.3)
  wait(1)  -- the strip glides on, unless he touches it
end
moreTabs()

-- A set is swapped for a chest.
tap "Sets"
see "100 left"
see "/2"
shoot "sets"
local chests = purse.owns(104)
tap "Container_jizihuodong/ScrollView_liebiao/mask/content/item_0/Button_duihuan"
purse.has(104, chests + 1)
see "99 left"

tap "Hot points"
see "Hot points: 100"
shoot "hot points"
tap "Container_lianmengzhengba/ScrollView_jiangli/mask/content/item_0/Button_lingqujiangli"

moreTabs()
server.stay(41)
tap "Online draws"
see "Next draw in"
shoot "online draws"
local tips = play "lib/tips"
server.refuse("ACTION_ACTIVITY_AWARD_ONLINE_LOTTERY_REQ", 2705)
tap "Container_xunbao/Button_xunbao"
answered()
line.pauseHandleData = true
for _ = 1, 4 do  -- he has three, and takes them as fast as he can tap
  tap "Container_xunbao/Button_xunbao"
  wait(0.2)
end
line.pauseHandleData = false
expect(function() return data.ActivityData:GetActivity(12).LotteryNum == 0 end, "his three draws")
answered()
tips.never "not due yet"

moreTabs()
for _, name in ipairs { "Doubled dungeons", "More drops", "Boss hunt", "Treasure dive" } do
  tap(name)
  shoot(name)
end
leave("Button_shouchongguanbi", names.TimeLimitFestivalActivityTab)

local function game(name)
  features.open(GAMES)
  tap(name)
end

-- A share of the great prize, and who won the last one.
game "Shares"
see "30 of 30 shares to the great prize"
shoot "shares"
tap "Container_xianshiyungou/Button_goumai"
see "29 of 30 shares to the great prize"

-- Asked for twice before the answer, he pays for one. After each answer, also a refusal, he can buy on at once.
local function buyShares(times)
  for _ = 1, times do client.Modules.Mgr.ActivityManager.Instance:RequestCloudBuy(SHARES) end
end
buyShares(2)
see "28 of 30 shares to the great prize"
server.refuse("ACTION_CLOUD_BUY_REQ", 2705)
buyShares(1)
see "That can't be done with it"
buyShares(1)
see "27 of 30 shares to the great prize"
tap "Past turns"
see "Turn 1"
shoot "past turns"
tap "Container_kaijiangjilu/Button_gunbitanchuang"
leave("Button_shouchongguanbi", names.CloudBuyActivity)

-- Coupons take a part off the price.
game "Lucky treasures"
see "Coupons make it cheaper"
shoot "lucky treasures"
server.spend(BERRIES, purse.owns(BERRIES) - 2)
purse.has(BERRIES, 2)
tap "ScrollView_shijian/mask/content/item_0/Button_lijiqianwang"
see "Coupons: 2"
line.pauseHandleData = true
tap "Button_queding"
wait(0.5)
tap "ScrollView_shijian/mask/content/item_1/Button_lijiqianwang"  -- how many are left for this one isn't known yet
line.pauseHandleData = false
see "4/5"
gone "Coupons: "
tap "ScrollView_shijian/mask/content/item_1/Button_lijiqianwang"
see "Coupons: 0"
tap "Container_MessageBox/Container_middleCenter/Button_quxiao"
leave("Button_shouchongguanbi", names.LuckyTreasure)

-- The price comes back after a day.
game "Money back"
see "Ends in"
wait(1)
shoot "money back"
tap "Container_wupinla0/Container_info/Button_goumai"
see "Pay 50"
tap "Button_queding"
gone "Container_wupinla0/Container_info/Button_goumai"
shoot "bought"
local power = client.PlayerAvatar.Player.fight_force
tap "Container_ItemUsePanel/Container_tips/Container_container/Button_shiyong"
expect(function() return client.PlayerAvatar.Player.fight_force == power + 150 end, "the power of the wings")
leave("Button_shouchongguanbi", names.FreeBuy)
noComplaints()
