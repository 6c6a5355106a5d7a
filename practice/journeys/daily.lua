-- A day's work: the hall of activities and its boxes, a reward found back, the arena, an escort, and the time away.

play "lib/fresh"
local features = play "lib/features"
local player = client.PlayerAvatar.Player
local hall = "Container_DailyActivityPanel/Container_richanghuodong/"

local function more(name)
  features.open(5503)
  tap(name)
end

-- Yesterday he did nothing.
server.endDay()
local daily = client.PlayerDataManager.Instance.DailyActivityData
expect(function() return #(daily.RewardFindbackList or {}) == 1 end, "what he has missed")

-- The hall: what an activity is about, a box, the week.
server.vitality(40)
server.set { money_gold = 1000, money_bind_diamond = 50, money_diamond = 500 }
features.open(71)
see "Vitality 0/180"
wait(0.5)
stage "activities of the day"

-- A card lets him fight on for two hours more; the bounties bring the first one.
server.give(1201, 1)
server.set { hang_up_time = 60 }
tap(hall .. "Container_guaji/Button_sharedjia")
tap "Confirm"
see "3 h"
tap "ScrollView_liebiao/mask/content/item_0/Button_qianwang"
gone "Container_DailyActivityPanel"
see "Bounty 1 of 3"
features.open(71)
see "Vitality 0/180"
local gold = player.money_gold
tap(hall .. "Container_huoyue/Container_baoxiang0/Image_lingquanniu")
expect(function() return player.money_gold > gold end, "the box's gold")
tap "Week"
see "Tue"
stage "the week"
tap "Vitality"
see "Lv. 2"
wait(0.5)
stage "vitality level"
tap(hall .. "Container_huoyuedengji/Button_gunbitanchuang")

-- What he has missed.
tap "ScrollView_menuList/mask/content/item_2"
see "3 missed, 1 extra"
stage "rewards to find back"
-- Until the answer comes, the question still offers the cheap runs: for another one he would pay more than it says.
local line = client.TessikEngine.RPC.ServerProxy.Instance
local function recover(runsLess)
  tap "Recover"
  see "5 each"
  for _ = 1, runsLess do tap "Container_shuliangxuanze/Button_jian" end
  tap "Confirm"
  gone "5 each"
end
line.pauseHandleData = true
recover(0)
recover(2)
line.pauseHandleData = false
answered()
same(player.money_bind_diamond, 35)
see "0 missed, 1 extra"

-- While he is asked about all of them, midnight brings more.
tap "Button_yijianzhaohui"
see "Recover all for 5 diamonds"
server.endDay()
see "3 missed, 1 extra"
tap "Yes"
see "The price has changed"
answered()
same(player.money_bind_diamond, 35)
tap "Container_DailyActivityPanel/Container_top/Button_gunbi"
gone "Container_DailyActivityPanel"

-- The arena: an opponent, the fight, and the new place.
more "Arena"
see "Your place: 50"
see "Container_ArenaPanel/Container_qingyunduijue/ScrollView_duijueliebiao/mask/content/item_0"
wait(1)
stage "arena"
tap "Container_ArenaPanel/Container_qingyunduijue/ScrollView_duijueliebiao/mask/content/item_0"
tap "Challenge"
wait(0.5)
stage "face to face"
see "You climb to place"
stage "arena won"
press "Escape"
gone "Your place: 50"
tap "Container_ArenaPanel/Container_qingyunduijue/Container_xinxi/Button_sharedjia"
local bound = player.money_bind_diamond
tap "Container_goumaicishu/Button_queren"
see "You have more challenges"
expect(function() return player.money_bind_diamond == bound - 20 end, "the price of a challenge")
tap "Container_ArenaPanel/Container_top/Button_gunbi"

-- An escort of the lowest quality, to its end.
more "Escort"
see "Escorts left: 2"
stage "escorts"
tap "Container_husongrenwu0/Button_husong"
see "s to go"
stage "under way"
see "Well escorted"
stage "escort over"
tap "Container_husongjiesuan/Button_quxiao"
gone "Well escorted"

-- Back after some hours: a double tap pays once.
server.set { vip_right_level = 1 }
server.give(client.GameData.global_params_helper.GetOfflineExpItemId(), 3)
server.comeBack(125, 3)
see "2 h 5 min"
local function recoverable() return client.PlayerDataManager.Instance.DailyActivityData.pbhangUpGetResp.get_back end
doubleTap "Button_zhaohuiyici"
answered()
same(recoverable(), 2)
tap "Button_zhaohuiyici"
expect(function() return recoverable() == 1 end, "another recovery")
stage "the time away"
tap "Go on"
gone "While you were away"

-- The leaderboards: the best come first, his own place stands below, and a tap on another shows what to do with him.
more "Leaderboards"
see "Falk"
see "Name"
stage "leaderboard"
tap "ScrollView_zhuangbeimingzi/mask/content/item_1"
wait(0.5)
tap "Falk"
see "Container_InteractionPanel"
wait(0.5)
stage "a leader"
