-- Runes are inlaid, upgraded, broken up and bought.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local RUNES, INLAID = 4, 5
local function bag(type) return client.PlayerDataManager.Instance.BagData:GetBagData(type) end

server.growth()
expect(function() return bag(RUNES):GetAllItemCount() == 6 end, "the runes")
client.ExtensionUtil.Show(client.PanelName.Rune, 0)
see "All runes"
wait(0.5)
stage "runes"
tap "ToggleGroup_fuwenkongwei/Toggle_kongwei2"
see "Opens with floor 2 of the tower"  -- beside a slot at the edge of the screen
press "Escape"
gone "Opens with floor 2 of the tower"

-- The first slot takes a rune of strength; then its next level is paid with essence.
tap "ToggleGroup_fuwenkongwei/Toggle_kongwei0"
see "Choose a rune"
wait(0.5)
stage "runes for a slot"
tap "Inlay"
see "Choose a rune first"
tap "Rune of fury  Lv.1"
tap "Inlay"
expect(function() return bag(INLAID):GetItemInfo(1) end, "the rune in its slot")
gone "Choose a rune"
local essence = player.rune_essence
tap "Upgrade"
see "Lv.2"
same(player.rune_essence < essence, true)
tap "ToggleGroup_fuwenkongwei/Toggle_kongwei0"
see "Type: Rune"
see "Level: 2"
press "Escape"
gone "Type: Rune"
tap "All runes"
see "Open from the start"
wait(0.3)
stage "all runes"
tap "Container_fuwenzonglan/Button_fanhuianniu"

-- Essence runes are picked by themselves, and those that could be inlaid are not.
client.ExtensionUtil.Show(client.PanelName.Rune, 1)
see "Rune of defence"
wait(0.5)
stage "runes to break up"
essence = player.rune_essence
local ESSENCE_RUNE = "Container_fuwenfenjie/Container_fenjieliebiao/ScrollView_fuwenliebiao/mask/content/item_3"
tap(ESSENCE_RUNE)  -- he leaves one out, and it stays so for the next tap
for _ = 1, 2 do
  tap "Button_yijianfenjie"
  answered()
  same(bag(RUNES):GetAllItemCount(), 4)
end
same(player.rune_essence > essence, true)
tap(ESSENCE_RUNE)
tap "Button_yijianfenjie"
expect(function() return bag(RUNES):GetAllItemCount() == 3 end, "the other one")

client.ExtensionUtil.Show(client.PanelName.Rune, 2)
see "300"
wait(0.5)
stage "runes for fragments"
tap "Buy"
see "180"

-- It replaces the stronger one of its kind. A second tap before the answer doesn't put that back.
client.ExtensionUtil.Show(client.PanelName.Rune, 0)
tap "Replace"
tap "Rune of fury  Lv.1"
local line = client.TessikEngine.RPC.ServerProxy.Instance
line.pauseHandleData = true
for _ = 1, 2 do
  tap "Container_fuwenbeibao/Button_xiangqian"
  wait(0.4)
end
tap "Container_fuwenbeibao/Button_fanhuianniu"
tap "ToggleGroup_fuwenkongwei/Toggle_kongwei1"
line.pauseHandleData = false
answered()
same(bag(INLAID):GetItemInfo(1).Level, 1)
see "Choose a rune"  -- for the next slot
noComplaints()
