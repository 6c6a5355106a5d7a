-- A player finds Anna by her name, she accepts at once, he writes to her and gives her a present. Bertram asks to be his
-- friend; whom he blocks, he hears no more.

play "lib/fresh"
local features = play "lib/features"
local people = client.PlayerDataManager.Instance.FriendData
local me = client.PlayerAvatar.Player.dbid
server.give(8204, 3)

features.open(2)
see "You have no friends yet"
see "Friends online: 0/0"
stage "alone"
tap "Button_xunzhaohaoyou"
write("Container_xunzhaohaoyou/Input_input", "Aneta")
tap "Button_shousuo"
wait(0.2)
see "There is no such player"
write("Container_xunzhaohaoyou/Input_input", "Anna")
tap "Button_shousuo"
wait(0.5)
see "Anna"
stage "found"
tap "Button_tianjia"
tap "Container_FindFriend/Button_gunbitanchuang"
gone "You have no friends yet"
see "Anna"
stage "friends"

tap "Button_liaotian"
write("Container_liaotianfasong/Container_inputHint", "Hello Anna!")
tap "Container_liaotianfasong/Button_fasong"
see "Hello Anna!"
see "Hello, Practice!"
server.ask("Anna", "chat_action_req", "CHAT_REQ", me, 15, "[Come along!,2,1500]", { 3, 0, 0, "", "f9e8" })
see "Come along!"
stage "a word with her"
tap "Container_liaotian/Container_top/Button_gunbi"
gone "To the world channel"

features.open(2)
tap "Image_iconMask"
tap "Send a gift"
write("Container_wupin3/Input_input", "1")
tap "Container_wupin3/Button_jia"
stage "a present"
tap "Button_quedingzengsong"
expect(function() return people.myFriendDict[people.myFriendList[1]].intimate == 400 end, "two hearts")
tap "Container_GifftPanel/Button_gunbitanchuang"
see "400"
stage "closer"

server.ask("Bertram", "friend_action_req", "FRIEND_ADD_REQUEST", me)
tap "Button_shengqingliebiao"
see "Bertram"
stage "an application"
tap "Button_tongyi"
gone "Container_FriendApplication/Container_haoyoushenqing/ScrollView_liebiao/mask/content/item_0"
tap "Container_FriendApplication/Button_gunbitanchuang"
see "Bertram"

local function says(name, text) server.ask(name, "chat_action_req", "CHAT_REQ", 0, 11, text, { 1, 0, 0, "", "" }) end
features.back()
says("Bertram", "Old boots?")
see "Old boots?"
server.ask("Bertram", "chat_action_req", "CHAT_REQ", me, 15, "Really old ones!", { 1, 0, 0, "", "" })
see "Button_siliao/sharedtishi"
features.open(2)
tap "ScrollView_liebiao/mask/content/item_0/Container_touxiang/Image_iconMask"  -- who has written stands on top
tap "Block"
tap "OK"
expect(function() return #people.enermyList == 1 end, "the black list")
features.back()
gone "Button_siliao/sharedtishi"
says("Bertram", "New boots?")
server.ask("Bertram", "friend_action_req", "FRIEND_ADD_REQUEST", me)
says("Anna", "Quiet today.")
see "Quiet today."
gone "New boots?"
same(#people.applicationList, 0)
stage "quiet"

-- Nor is he a friend again after the next login.
server.change(client.PlayerAvatar.Player.name)
expect(function() return #people.enermyList == 1 and #people.myFriendList == 1 end, "Anna alone")
