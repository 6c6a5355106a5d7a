-- A newcomer reads the news, picks a server and creates a character, with whom he enters the world.

play "lib/title"
stage "login panel"
tap "News"
see "This is the practice server"
stage "news"
tap "Button_gunbi"

tap "Button_qianjin"
see "ScrollView_fuwuqixuanze/mask/content/item_0"  -- a recommended one
tap "1-50"
see "Ruins"
stage "servers"
tap "Harbour"
gone "Choose a server"
see "Harbour"

local account = play "lib/login"
tap "Mage"
expect(function() return client.SelectRoleManager.Instance._currentNewRole == 2 end, "the mage's model")
tap "Knight"
tap "Parade armour"
expect(function() return client.SelectRoleManager.Instance._currentNewRole == 1 end, "the knight's other outfit")
local name = "Sir" .. account:match("%d+")
rewrite("Input_validateInput", name .. " ")
server.suggestName(1)  -- a suggestion that has come late
wait(0.5)
stage "new character"
tap "Create"
play "lib/arrive"
same(client.PlayerAvatar.Player.name, name)
same(client.PlayerAvatar.Player.cloth_dress_id, 102)

local welcome = require "welcome"
same(welcome.gift(1, 1), "100 Gold, 3 Potion, 1 Sword (Attack +12, Attack +5%)")
same(welcome.enemy(102), "Ogre, level 3, 80 health, strikes every 1.5 s")
noComplaints()
