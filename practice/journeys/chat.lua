-- The chat: the player writes, shows his things, reads what others write, and looks at who they are.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local BAR = "Container_liaotianfasong/Container_liaotianshurukuang/"
local function send(text)
  write(BAR .. "Container_inputHint", text)
  tap "Send"
end
local function show(tab, item)
  tap(BAR .. "Button_beibao")
  tap(tab)
  wait(0.5)
  stage(tab)
  tap("Container_ChatBagPanel/Container_beibao/Container_beibao/ScrollView_liebiao/mask/content/item_" .. item)
  tap "Send"
end

tap "Container_liaotian0"
see "Container_ChatPanel"
tap "ToggleGroup_menu/Toggle_1"
local x, z = player.position.x, player.position.z
write(BAR .. "Container_inputHint", "wwwwssddaa")
same(player.position.x, x)
same(player.position.z, z)
tap(BAR .. "Button_biaoqing")
tap "ScrollPage_biaoqing/mask/content/item_1"
tap "Container_ChatEmojiPanel/Container_biaoqing/ScaleImage_sharedZhezhao"
tap "Send"
see "wwwwssddaa"
stage "the first words"

server.hears("Mira", "Good evening!")
see "Good evening!"
server.hears("Rogue", "<size=300>BIG</size> [Sword,1]|[1;;;;;")
see "BIG"
stage "others write"
tap "Container_left(Clone)/Container_touxiang"
tap "Details"
see "Night watch"
stage "her card"
tap "Comparison"
see "Appearance"
stage "he and she"
tap "Appearance"
see "Wings and arms"
stage "in detail"
tap "Container_chakanwanjiaxinxi/Button_gunbitanchuang"
gone "Container_ChatRoleInfoPanel"

server.hears("Rogue", "[Nobody,8]|[8;5555555;Nobody;3]")
tap "Nobody"
see "There is no such player."
gone "Container_InteractionPanel"

wait(5)
send "You nincompoop"
see "You *"

wait(5)
show("Equipment", 0)
tap "【Flame sword】"
see "Container_EquipToolTips"
wait(0.3)
stage "a thing shown"
client.ExtensionUtil.Close(client.PanelName.EquipToolTips)
gone "Container_EquipToolTips"

wait(5)
show("All", 0)
tap "【Healing potion】"
see "Container_ItemToolTips"
stage "another thing shown"
client.ExtensionUtil.Close(client.PanelName.ItemShareToolTips)
gone "Container_ItemToolTips"

-- The third copy of a text stays with him.
local before = server.lines()
for _ = 1, 3 do
  wait(5)
  send "Buy my boots!"
end
wait(1)
same(server.lines(), before + 2)

-- What was said in one team isn't said in the next one.
local teams, team = client.Modules.Mgr.TeamManager.Instance, client.PlayerDataManager.Instance.TeamData
local firstLine = "Container_duiwu/ScrollView_liebiao(Clone)/mask/content/item_0"
teams:CreateTeam()
expect(function() return team.teamId ~= 0 end, "his team")
local TEAM = 14  -- a channel
server.hears("Mira", "We meet at the den.", TEAM)
tap "ToggleGroup_menu/Toggle_5"
see(firstLine)
teams:LeaveTeam()
gone(firstLine)

tap "ToggleGroup_menu/Toggle_3"
see "You have no guild"
server.set { alliance_state = 1 }
gone "You have no guild"
tap "Toggle_suo"
tap "Button_suohuianniu"
gone "Container_ChatPanel"
server.change("Second")
expect(function() return client.PlayerAvatar.Player.name == "Second" end, "the other character")
see "Container_liaotian0"
wait(1)
tap "Container_liaotian0"
tap "ToggleGroup_menu/Toggle_1"
gone "Buy my boots!"
stage "nothing of the other one"
tap "Toggle_suo"
same(client.PlayerDataManager.Instance.ChatData.IsLock, true)
