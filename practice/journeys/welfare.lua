-- The welfare hall: signing in, a level's reward, blessings, a code, a phone and the news. Then the treasure hunt.

play "lib/fresh"
local features = play "lib/features"
local MORE, HUNT = 5503, 114
local DIAMONDS, KEYS, PIECES, EXPERIENCE, CARD = 2, 4601, 4602, 60, 2101
local data = client.PlayerDataManager.Instance
local function tab(index) tap("Container_caidan/ScrollView_liebiao/mask/content/item_" .. index) end
server.give(DIAMONDS, 100)
answered()  -- a festival that is only told of now would move the rows of the list

features.open(MORE)
tap "Welfare"
see "Days signed in: 0"
see "Container_caidan/ScrollView_liebiao/mask/content/item_0/Image_tishi"
wait(0.5)
stage "the month"
tap("item_" .. server.today() - 1 .. "/Container_overlay")  -- all days are in sight, the 31st, too
see "Days signed in: 1"
gone "Container_caidan/ScrollView_liebiao/mask/content/item_0/Image_tishi"

tab(1)
see "Reach Lv. 1"
stage "levels"
tap "Button_lingqujiangli"
expect(function() return data.LevelRewardData.LevelRewardDic[1].State == 3 end, "the reward of a level")

tab(2)
tap "Pray for free"
see "Free again in"
stage "blessings"
wait(0.5)
-- Until the answer comes the question still names 5 diamonds. At that price he gets no second one, which costs 10.
local line = client.TessikEngine.RPC.ServerProxy.Instance
local function prayFor5()
  tap "Container_jinbiqidao/Button_mianfeiqidao"
  see "Pray for 5 diamonds?"
end
prayFor5()
line.pauseHandleData = true
tap "Button_queding"
wait(0.5)
prayFor5()
line.pauseHandleData = false
see "Left today: 3/5"
tap "Button_queding"
answered()
see "Left today: 3/5"

-- With the day's last one no other is free before midnight.
for _ = 1, 3 do server.request("bless_action_req", "ACTION_DAILY_BLESS_OPTION_REQ", 1, 0) end
see "Left today: 0/5"
local nextFree = data.PrayData:GetPrayData(1).free_time_cd
same(client.TessikTimeUtil.ServerTimeStamp2UtcTime(nextFree):format("HH:mm:ss"), "00:00:00")
stage "the day's blessings are used up"

-- What brings him a level is counted by the level before.
server.set { exp = 95 }
tap "Container_jingyanqidao/Button_mianfeiqidao"
tap "Button_queding"
see "You got Experience x10"
expect(function() return client.PlayerAvatar.Player.level == 2 end, "his next level")

-- The gift of the third level goes only to the first hundred players.
server.give(EXPERIENCE, 100)
tab(1)
see "100 left"
tap "Button_lingqujiangli"
see "99 left"

tab(3)
see "Have you got a gift code?"
stage "codes"
local function enter(code)
  rewrite("Input_validateInput", code)
  tap "Button_lingqujiangli"
end
enter "NONSENSE"
see "There is no such code"
wait(1.1)
enter "WELCOME"
see "The gift is on its way"

tab(4)
tap "Send code"
see "Enter your phone number first"
rewrite("Input_haoma", "1234567890")
tap "Send code"
see "A phone number has 11 digits"
rewrite("Input_haoma", "01234567890")
tap "Send code"
see "Your code is 1234."
tap "OK"
gone "Your code is 1234."
tap "Bind"
see "Enter the code first"
see "That is not the code for your phone"
rewrite("Input_yanzhengma", "1234")
stage "a phone"
tap "Bind"
expect(function() return not client.Modules.Mgr.WelfareManager.Instance.canBind end, "the bound phone")
see "01234567890"

tab(5)
see "Wolves have been seen on the meadow."
wait(0.5)
stage "the news"
tap "Button_lingqujiangli"
see "Collected"
tab(6)
wait(0.5)
stage "fans"
tap "Button_shouchongguanbi"
gone "Container_WelfareTabPanel"

features.open(HUNT)
see "Draws: 0/500"
stage "the hunt"
tap "Button_chakan"
wait(0.5)
stage "great prizes"
tap "Container_xunbaoshenbingchi/Button_gunbitanchuang"
tap "For free"
see "Free in"
stage "drawn"
tap "Container_gongxihuode/Button_gunbitanchuang"

-- Ten draws take nine keys, and he buys those that he lacks.
local bag = data.BagData:GetBagData(1)
server.spend(KEYS, bag:GetItemNum(KEYS) - 4)
expect(function() return bag:GetItemNum(KEYS) == 4 end, "four keys")
tap "Container_goumai1/Button_goumai"
see "Container_LotteryBuyKeyPanel"
see "15"
same(bag:GetItemNum(PIECES), 1)  -- of the free draw
stage "keys are missing"
tap "Container_LotteryBuyKeyPanel/Container_middleCenter/Button_goumai"
tap "Buy all the same"
see "Bought"
stage "keys"
expect(function() return bag:GetItemNum(PIECES) == 6 end, "a piece of the map with each key")
tap "Container_xiaotanchuang/Button_queren"
gone "Container_LotteryBuyKeyPanel"
tap "Container_goumai1/Button_goumai"
see "Draws: 11/500"
see "Container_wupin"
wait(0.5)
stage "ten draws"
expect(function() return bag:GetItemNum(PIECES) == 16 end, "a piece with each draw")
tap "Container_gongxihuode/Button_gunbitanchuang"

-- A double tap takes an item out of the depot.
tap "Button_linshicangku"
see "Take all"
wait(0.5)
stage "the depot"
local function treasures() return data.BagData:GetBagData(7):GetAllItemCount() end
local before = treasures()
local cell = "Container_LotteryDepotPanel/Container_lingshicangku/ScrollView_zhuangbeiliebiao/mask/content/item_0"
doubleTap(cell)
expect(function() return treasures() == before - 1 end, "the item in the bag")
tap "Take all"
expect(function() return treasures() == 0 end, "the empty depot")
tap "Container_LotteryDepotPanel/Container_lingshicangku/Button_gunbitanchuang"
gone "Container_LotteryDepotPanel"

-- Eleven points, of which a token takes four.
tap "Point shop"
see "Rift token"
stage "the point shop"
tap "Container_xunbaoshangcheng/ScrollView_wupinliebiao/mask/content/item_0/Button_goumai"
see "for 4 points?"
tap "Button_queding"
expect(function() return client.PlayerAvatar.Player.lottery_money == 7 end, "the points that are left")
expect(function() return bag:GetItemNum(4402) > 0 end, "the token")

-- With VIP rights the day has more blessings, so the next free one comes before midnight.
server.give(CARD, 1)
server.request("item_action_req", "ACTION_USE_ITEMS_REQ", 0, CARD, 1)
expect(function() return data.PrayData:GetPrayData(1).free_time_cd < nextFree end, "an earlier free blessing")
