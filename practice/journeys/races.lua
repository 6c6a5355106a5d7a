-- The race of levels ends at seven in the evening, and pays until midnight, also while its page lies open.

play("lib/fresh", 12, 18, 50, 0)
server.set { level = 59 }
local features, purse = play "lib/features", play "lib/purse"
local NEW_SERVER, RACE, FIRST_PLACES, CHEST, NOT_DUE = 4501, 27, 1, 104, 4501
local race = expect(function() return client.PlayerDataManager.Instance.ActivityData:GetActivity(RACE) end, "the race")
local row = "Container_kaifuchongbang/ScrollView_liebiao/mask/content/item_0"
local draw = row .. "/Button_lingqujiangli"

features.open(NEW_SERVER)
tap "Races"
tap "Container_caidan/ScrollView_liebiao/mask/content/item_0"
see "Races end at 19:00"
see "Ends in 0:09"
features.shoot "before the end"
same(server.request("activity_req", "ACTION_ACTIVITY_AWARD_RANK_REQ", RACE, FIRST_PLACES), NOT_DUE)

server.clock(12, 18, 59, 55)
see "It has ended"
see(draw)
features.shoot "the end"
local chests = purse.owns(CHEST)
server.set { level = 50 }  -- what comes later doesn't count
doubleTap(draw)
see(row .. "/Image_yilingicon")
answered()
purse.has(CHEST, chests + 1)

server.clock(12, 23, 59, 55)
see "Ends in 18:59"
gone(row .. "/Image_yilingicon")
features.shoot "the next race"
server.clock(13, 19, 0, 0)
see "It has ended"
gone(draw)  -- on this evening he is the sixth
expect(function() return race:IsNotice() end, "the prize of the sixth")
