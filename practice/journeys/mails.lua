-- A letter with a present: read, emptied and thrown away.

play "lib/fresh"
local features = play "lib/features"

server.letter("Come to the fair!", { [8201] = 2 })
features.open(2)
see "Find friends"
tap "ScrollView_menuList/mask/content/item_1"
tap "A letter"
see "Come to the fair!"
stage "a letter"
tap "Button_lingqu"
expect(function() return client.PlayerDataManager.Instance.MailDataManager.NewMailCount == 0 end, "it is emptied")
stage "emptied"
tap "Toggle_xuanze"
tap "Button_shanchu"
see "No mail."
features.back()
