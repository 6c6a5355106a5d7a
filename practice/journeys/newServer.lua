-- The first weeks of a server: days of logging in, races, rolls of goals, guilds, weddings, and what topping up brings.

play "lib/fresh"
server.set { level = 10 }
local features = play "lib/features"
local NEW_SERVER, ALL_TOP_UPS = 4501, 161
local CHARGE_PACK = 1  -- 60 diamonds
local data, names = client.PlayerDataManager.Instance, client.PanelName
local function isDrawn(activity)
  expect(function() return not data.ActivityData:GetActivity(activity):IsNotice() end, "the end of the red dot of " .. activity)
end
local function visit(name)
  features.open(NEW_SERVER)
  tap(name)
end
local shoot, leave = features.shoot, features.leave

-- A tap counts also when his level rises while his finger rests there.
local function tapWhileRising(target)
  local place = placeOf(target)
  server.set { level = client.PlayerAvatar.Player.level + 1 }
  hold(place, 0.3)
end
local function seeItem(target)
  tapWhileRising(target)
  see "Container_ItemToolTips"
  press "Escape"
  gone "Container_ItemToolTips"
end

expect(function() return data.ActivityData:GetActivity(1) end, "the activities")

-- Seven days. The first one is drawn, and the next is shown.
visit "Seven days"
shoot "seven days"
tap "Container_leijijiangli/Button_lingqujiangli"
isDrawn(26)
shoot "the second day"
leave("Container_dengluqitian/Button_guanbi", names.LoginWeekActivity)

-- The race of the pets is over: its ranking, who helps, and what his place brings.
server.place(3, 1)
visit "Races"
see "It has ended"
shoot "a race that has ended"
server.place(3, 2)
tap "Ranking"
see "Mira"
see "Container_wodepaihang/Container_paihang/Image_diermingicon"  -- he has lost a place since the page opened
shoot "its ranking"
server.place(3, 1)
leave("Container_paihangbang/Button_gunbitanchuang", names.SprintRankRank)
tap "How to grow"
see "Dungeons bring much experience"
shoot "what helps"
leave("Container_woyaochongbang/Button_gunbitanchuang", names.SprintRankFunction)
tap "Container_kaifuchongbang/ScrollView_liebiao/mask/content/item_0/Button_lingqujiangli"
isDrawn(28)
tap "Container_caidan/ScrollView_liebiao/mask/content/item_0"
see "Your level"
see "Ends in"
shoot "a race that goes on"
leave("Button_fanhuianniu", names.SprintRankActivity)

-- A roll of goals, and one of its bosses. He has beaten both.
for _, boss in ipairs { 4512, 4513 } do server.deeds(boss, 1) end
visit "Rolls of goals"
see "For the whole roll"
shoot "a roll of goals"
tapWhileRising "Container_mofajuanzhou/ScrollView_liebiao/mask/content/item_0/List_wupin/item_0/Container_boss/Container_icon"
see "Lives in:"
shoot "one of its bosses"
tap "Container_tips/Button_gunbitanchuang"
tap "Container_mofajuanzhou/ScrollView_liebiao/mask/content/item_0/Button_lingqujiangli"
isDrawn(29)

-- With its last goal the whole roll is done, and brings a chest.
server.deeds(4501, 5)
tap "Container_mofajuanzhou/ScrollView_liebiao/mask/content/item_1/Button_lingqujiangli"
tap "Container_mofajuanzhou/Container_lingquhouhuode/Button_lingqujiangli"
see "Container_mofajuanzhou/Container_lingquhouhuode/Image_yilingicon"
stage "a whole roll"
isDrawn(29)
leave("Button_fanhuianniu", names.MagicrollActivity)

-- Sixty diamonds are topped up, and bring more than themselves.
server.pay(CHARGE_PACK)
visit "Today's top-up"
see "60 diamonds"
shoot "topped up today"
seeItem "Container_meirichongzhi/List_jiangli/item_0/Container_wupin"
tap "Container_meirichongzhi/Button_lingqu"
gone "Container_meirichongzhi/Button_lingqu"
leave("Container_meirichongzhi/Button_gunbitanchuang", names.ChargeEverydayActivity)
client.GameData.function_helper.OpenFunction(ALL_TOP_UPS)
see "60/60"
seeItem "ScrollView_liebiao/mask/content/item_0/ScrollView_wupin/mask/content/item_0"
shoot "all top-ups"
leave("Container_top/Button_gunbi", names.OpenServerAccumulateCharge)

-- The same and more under one strip.
visit "First weeks"
see "Top up 300"
shoot "first weeks"
for _, page in ipairs { "Top-up days", "All top-ups", "New guilds", "Guild battle", "Weddings" } do
  if page == "New guilds" then drag("Container_caidan/ScrollView_scrollView/mask", -400, 0, 0.3) end
  tap(page)
  shoot(page)
end
tap "Ranking"
see "Mira and Tom"
shoot "happy couples"
press "Escape"  -- it closes the ranking alone
gone "Mira and Tom"
leave("Button_shouchongguanbi", names.OpenServerActivityTab)
noComplaints()
