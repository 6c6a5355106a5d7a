-- What the pages of the festival and of the first weeks promise, comes, and stands there at once.

play("lib/fresh", 12, 12, 0, 0)
local features, purse = play "lib/features", play "lib/purse"
local data, names = client.PlayerDataManager.Instance, client.PanelName
local player = client.PlayerAvatar.Player
local MORE, GAMES, NEW_SERVER, WEDDINGS, CHEST = 5503, 4500, 4501, 25, 104
local shoot, leave = features.shoot, features.leave
local draw = "/Button_lingqujiangli"
expect(function() return data.ActivityData:GetActivity(1) end, "the activities")
server.set { level = 57 }

-- The third day of the festival: its gift waits, and those of the first two are missed.
features.open(MORE)
tap "Festival"
see "Missed"
shoot "the third day"
local rows = "Container_dengluhaoli/ScrollView_liebiao/mask/content/item_"
local chests = purse.owns(CHEST)
tap(rows .. 0 .. draw)
purse.has(CHEST, chests + 1)
see "Collected"
local noon = client.Global.serverTimeStampSecond
server.clock(13, 12, 0, 0)
expect(function() return client.Global.serverTimeStampSecond > noon + 80000 end, "the next noon")
expect(function() return data.ActivityData:GetActivity(1):IsNotice() end, "the fourth day")
shoot "the fourth day"
leave("Button_shouchongguanbi", names.TimeLimitFestivalActivityTab)

-- 300 diamonds are topped up while he looks at the wheel.
features.open(GAMES)
tap "Lucky wheel"
see "Turns left: \u{200B}3"
server.pay(2)
see "Turns left: \u{200B}6"
shoot "turns of the wheel"
leave("Button_shouchongguanbi", names.LuckyLottery)

local function visit(name)
  features.open(NEW_SERVER)
  tap(name)
end

-- He has missed the race of the pets, and is the third in that for levels.
visit "Races"
see "It has ended"
see "Missed"
shoot "a race that he has missed"
tap "Container_caidan/ScrollView_liebiao/mask/content/item_0"
see "Your level"
gone "Missed"
tap "Ranking"
see "Mira"
see(player.name)
shoot "the third"
leave("Container_paihangbang/Button_gunbitanchuang", names.SprintRankRank)
leave("Button_fanhuianniu", names.SprintRankActivity)

-- His guild grows and wins, and he marries, while he looks at what that brings.
play("lib/founder", "BraveGeese")
visit "First weeks"
drag("Container_caidan/ScrollView_scrollView/mask", -400, 0, 0.3)
tap "Guild battle"
local first = "Container_lianmengzhengba/ScrollView_liebiao/mask/content/item_0"
see(first .. "/Image_weidachengicon")
server.triumph()
see(first .. draw)
shoot "a victory"
tap "Weddings"
local wedding = "Container_wanmeiqingyuan/ScrollView_liebiao/mask/content/item_0"
see(wedding .. "/Image_weidachengicon")
server.befriend("Anna", 300)
expect(function() return #data.FriendData.myFriendList == 1 end, "his friend")
client.Modules.Mgr.MarryManager.Instance:MarriagePropose(data.FriendData.myFriendList[1], 2)
see "You are married!"
expect(function() return data.ActivityData:GetActivity(WEDDINGS):IsNotice() end, "what the marriage brings")
