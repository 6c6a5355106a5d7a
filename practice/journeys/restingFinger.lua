-- Whoever taps twice by habit, and rests his finger on the button each time, means what he saw there before: he takes no
-- dearer step, and lets in nobody whose name he hasn't read.

play "lib/fresh"
local player, friends = client.PlayerAvatar.Player, client.PlayerDataManager.Instance.FriendData
local PILL = 5151

-- The first realm takes 2 pills, the next one 5.
server.give(PILL, 7)
server.set { level = 60 }
expect(function() return player.fight_force > 5000 end, "the power for both")
client.ExtensionUtil.Show(client.PanelName.Realm, nil)
doubleTap("Advance", 0.3)
answered()
same(player.realm, 11)
tap "Advance"
expect(function() return player.realm == 12 end, "the next realm")
client.PanelManager.Instance:CloseAllShowPanel()

for _, name in ipairs { "Bertram", "Clara" } do server.ask(name, "friend_action_req", "FRIEND_ADD_REQUEST", player.dbid) end
client.ExtensionUtil.Show(client.PanelName.FriendApplication, nil)
see "Bertram"
see "Clara"
doubleTap("ScrollView_liebiao/mask/content/item_0/Button_tongyi", 0.3)
answered()
same(#friends.myFriendList, 1)
tap "ScrollView_liebiao/mask/content/item_0/Button_tongyi"
expect(function() return #friends.myFriendList == 2 end, "the other friend")
