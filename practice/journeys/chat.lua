-- The chat: the player writes, shows his things, and reads what others write.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local BAR = "Container_liaotianfasong/Container_liaotianshurukuang/"
local function send(text)
  write(BAR .. "Container_inputHint", text)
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

wait(5)
send "You nincompoop"
see "You *"

wait(5)
tap(BAR .. "Button_beibao")
tap "Equipment"
wait(0.5)
stage "things to show"
tap "Container_ChatBagPanel/Container_beibao/Container_beibao/ScrollView_liebiao/mask/content/item_0"
tap "Send"
tap "【Flame sword】"
see "Container_EquipToolTips"
wait(0.3)
stage "a thing shown"
client.ExtensionUtil.Close(client.PanelName.EquipToolTips)
gone "Container_EquipToolTips"

tap "Button_suohuianniu"
gone "Container_ChatPanel"
