-- Two players of one guild: what one does, the other sees at once.

play "lib/fresh"
local hall, features = play "lib/hall", play "lib/features"
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local managers, data = client.Modules.Mgr, client.PlayerDataManager.Instance
local function open(id, ...) functions.Navigate(functions.GetFunction(id), { ... }) end
local JOIN, HOME, DEPOT, POTION = 88, 84, 85, 101

local function friend() return data.FriendData.myFriendList[1] end

meet "both are here"
server.befriend("Eve", 1)
server.founder()
server.set { level = 5, money_diamond = 100 }
open(JOIN)
tap "Container_jiarulianmeng/Button_chuangjian"
write("Container_chuangjianlianmeng/Container_mingcheng/Input_validateInput", "TwoGeese")
tap "Container_chuangjianlianmeng/Button_chuangjian"
see "Notice"
meet "the guild stands"

-- She applies, is refused, and applies again.
meet "she has applied"
tap "Apply"
see "Eve"
tap "Refuse all"
meet "she has applied again"
see "Eve"
tap "Accept all"

open(DEPOT)
tap "Donate"
see "Donate equipment"
tap "Container_juanxian/ScrollView_zhuangbei/mask/content/item_0"
wait(0.5)
tap "Donate"
expect(function() return player.alliance_pkg_score == 50 end, "the score")
tap "Container_juanxian/Button_gunbi"
meet "the depot has a sword"
expect(function() return #managers.GuildManager.Instance.guildData.allianceDepotList == 1 end, "the depot without it")
see "Eve took"
stage "she took it"
features.back()
open(HOME, "1")
tap "Eve"
tap "Hand the guild over"
tap "OK"
meet "she leads the guild"

-- What is sold leaves her stall.
features.back()
meet "her potion is on sale"
managers.MarketManager.Instance:MarketBuy(server.newestOffer(), "")
meet "it is sold"

-- She refuses first. Then she says nothing, and enters when the time is up.
managers.TeamManager.Instance:CreateTeam()
expect(function() return data.TeamData.teamId ~= 0 end, "the team")
managers.TeamManager.Instance:InvitePlayer(friend())
meet "they are a team"
hall.open()
tap "Start"
see "Eve doesn't want to go now"
tap "Start"
see "All must be ready before you enter."
tap "Container_TeamConfirmPanel/Container_yaoqingliebiao/Button_querenjinru"
stage "he is ready"
wait(10)  -- of the twenty seconds
expect(function() return client.GameSceneManager.GetInstance().curInstanceID == 33 end, "the den for teams")
meet "both are in the den"

-- They fight the same wolves, and win at the same moment.
local function isHere(name)
  for _, other in pairs(client.TessikEngine.Mgrs.EntityMgr.Instance:GetAvatarEntitys()) do
    if other.name == name then return true end
  end
end
expect(function() return isHere "Eve" end, "Eve beside him")
see "Defeat the pack"
for fallen = 0, 2 do gone("Defeat the pack  " .. fallen .. "/3") end  -- each wolf takes its time
see "Defeat their leader  0/1"
stage "the leader"
see "Victory"
see "You leave in"
meet "both have won"
