-- Two players marry. When both want to book their wedding, only the first one's hour counts.

play "lib/fresh"
local friends, marriage = client.PlayerDataManager.Instance.FriendData, client.PlayerDataManager.Instance.MarryData
meet "both are here"
play("lib/hour", 9)
server.befriend("Eve", 300)
server.befriend("Anna", 5)
server.set { money_gold = 5000, money_diamond = 1000 }
expect(function() return #friends.myFriendList == 2 end, "his friends")
meet "it is nine o'clock"

client.Modules.Mgr.MarryManager.Instance:MarriagePropose(friends.myFriendList[1], 2)
see "You are married!"
tap "Book the wedding"
see "Weddings left: 2"
meet "both choose an hour"
tap "12:00-13:00"
tap "Book it"
tap "OK"
see "at 12:00."
stage "booked"
meet "he has booked"
meet "she has tried, too"
same(marriage.myWeddingInfo.party_remain_count, 1)
tap "Invite guests"
see "Places left: 3 of 3"
meet "both see the guests"
tap "Container_yaoqingbinke/ScrollView_haoyou/mask/content/item_0/Button_yaoqing"
see "Places left: 2 of 3"
meet "she sees whom he has invited"
