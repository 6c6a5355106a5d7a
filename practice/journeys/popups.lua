-- Every pop-up of the main interface, with data.

play "lib/fresh"
local popups = play "lib/popups"
local player, panels = client.PlayerAvatar.Player, client.PanelName
local open = client.ExtensionUtil.Show
local missions = client.Modules.Mgr.MissionManager.Instance

-- Who never had a bound diamond pays with the others.
server.set { money_diamond = 100 }
missions:MissionBuyInspire(2)
expect(function() return player.money_diamond == 95 end, "paying with diamonds")

popups.wearFromOffer(1000013)
popups.openPouch()
popups.changeFightMode()
popups.readFights()

server.set { level = 5 }
expect(function() return player.level == 5 end, "his level")
-- The main panel shows the boss block only with the next change of his task.
local main = client.PanelManager.Instance:GetPanel(panels.MainUIField).node
client.KComponentUtil.GetChildComponent(main, "Container_tiaozhanboss", "ModuleMainUI.ChallengeBossView").Visible = true
see "Button_zidongtiaozhan"
popups.lookAtNextBoss()
client.PlayerDataManager.Instance.CopyData.kill_num = 5
wait(0.5)
stage "the boss is within reach"
popups.beatNextBoss()

open(panels.ChallengeBossPhantomTips, client.GameData.challenge_field_helper.GetConfig(1))
wait(1)
stage "a beaten boss"
tap "Beaten"
gone "Beaten"

server.give(552, 2)
server.give(553, 1)
wait(0.3)
client.ItemGainNoticeManager.Instance:CheckUseNotice()
see "Holds 50 gold."
wait(0.3)
stage "gifts"
local gold = player.money_gold
tap "Use"
expect(function() return player.money_gold == gold + 50 end, "the gold of the gift")
gone "Container_duopai/ScrollView_liebiao/mask/content/item_1"
tap "Container_xinxitishi/Button_close"

local advice = client.ModuleMainUI.FunctionRecommendData()
advice.ids = { 1, 99, 2 }
open(panels.FightLowTips, advice)
see "Hunt in the field"
wait(0.3)
stage "advice"
tap "Container_tishengneirong1/Button_lijiqianwang"
gone "Hunt in the field"
see "Button_zhenglibeibao"
client.ExtensionUtil.Close(panels.Bag)

-- He inspires himself as often as gold can do it, and begins anew on the next map.
server.set { money_gold = 1000 }
expect(function() return player.money_gold == 1000 end, "his gold")
server.travel(2)
popups.inspire()
for times = 2, client.GameData.global_params_helper.GetGoldInSpireTimes() do
  answered()  -- until then the next one isn't asked for
  missions:MissionBuyInspire(1)
  expect(function() return player.money_gold == 1000 - 50 * times end, "paying for it")
end
for _, map in ipairs { 1, 2 } do
  server.travel(map)
  local scenes = client.GameSceneManager.GetInstance()
  expect(function() return scenes.curMapID == map and not scenes.inLoading and player.isInSpace end, "map " .. map)
  wait(0.5)
end
popups.inspire()
popups.drinkPotions()

server.give(557, 1)
wait(0.3)
open(panels.ReplaceVocation, nil)
see "1 (you have 1)"
tap "ScrollView_rewardList/mask/content/item_1"
wait(0.3)
stage "vocations"
noComplaints()
tap "Container_ReplaceVocationPanel/Container_middleCenter/Button_queding"
for _, question in ipairs { "gems are kept", "Is that right", "The game will close" } do
  see(question)
  stage(question)
  tap "Container_ReplaceVocationTipsPanel/Container_middleCenter/Button_queding"
end
expect(function() return player.vocation == 3 end, "the new vocation")
return true  -- the game closes
