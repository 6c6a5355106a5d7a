-- What a newcomer is promised is within his reach: the last box of the day, the festival's best reward, his first title,
-- and a ruby for an empty socket.

play "lib/fresh"
local features = play "lib/features"
local functions, names = client.GameData.function_helper, client.PanelName
local player, data = client.PlayerAvatar.Player, client.PlayerDataManager.Instance
local BOUNTY, WOLF_HUNTER, HOT_EVENTS, HOT_POINTS = 101, 2, 11, 10

-- Three bounties, which he pays for, open the day's last box.
server.set { money_gold = 1000 }
server.quest(BOUNTY)
see "Bounty 1 of 3"
tap "Container_renwu/Button_renwu"
tap "Bounty"
tap "Pay instead"
tap "Button_queding"
see "All bounties are done"
tap "Button_queren"
tap "Container_bg/Button_gunbitanchuang"
features.open(71)
see "Vitality 180/180"
wait(0.5)
stage "a day's vitality"
local gold = player.money_gold
tap "Container_huoyue/Container_baoxiang4/Image_lingquanniu"
gone "Container_huoyue/Container_baoxiang4/Image_lingquanniu"
tap "Container_DailyActivityPanel/Container_top/Button_gunbi"

-- The features that are open to him by now earn the festival's points for its best reward.
server.set { level = 3 }
local function within()
  local points = 0
  for _, event in ipairs(data.ActivityData:GetActivity(HOT_EVENTS).ActivityRewardList) do points = points + 10 * event.LimitNum end
  return points >= 100
end
expect(within, "a hundred hot points")

-- The tenth wolf makes him a hunter.
server.set { fight_force = 5000 }
for i = 1, 10 do server.wolf(i % 3 - 1, 1.5, 1) end
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
expect(function() return data.TitleData:GetTitleInfo(WOLF_HUNTER) end, "his title")
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
wait(1)
stage "wolf hunter"

-- An empty socket sends him to the mall, which sells what fits.
functions.Navigate(functions.GetFunction(26), {})
tap "Container_baoshikuang0"
wait(0.5)
stage "an empty socket"
tap "Get more"
see "Small ruby"
wait(0.5)
stage "the mall's rubies"
