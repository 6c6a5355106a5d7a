-- What a newcomer is promised is within his reach: the last box of the day, the festival's best reward, a title, a guild of
-- some members, and a ruby for an empty socket.

play "lib/fresh"
local features = play "lib/features"
local functions = client.GameData.function_helper
local player, data = client.PlayerAvatar.Player, client.PlayerDataManager.Instance
local BOUNTY, WOLF_HUNTER, HOT_EVENTS = 101, 2, 11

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
tap "Container_huoyue/Container_baoxiang4/Image_lingquanniu"
gone "Container_huoyue/Container_baoxiang4/Image_lingquanniu"
tap "Container_DailyActivityPanel/Container_top/Button_gunbi"

-- The features that are open to him by now earn the festival's points for its best reward.
server.set { level = 3 }
expect(function()
  local points = 0
  for _, event in ipairs(data.ActivityData:GetActivity(HOT_EVENTS).ActivityRewardList) do points = points + 10 * event.LimitNum end
  return points >= 100
end, "a hundred hot points")

-- The tenth wolf makes him a hunter.
server.set { fight_force = 5000 }
for i = 1, 20 do server.wolf(i % 3 - 1, 1.5, 1) end  -- some run off
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
expect(function() return data.TitleData:GetTitleInfo(WOLF_HUNTER) end, "his title")
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
wait(1)
stage "wolf hunter"

-- The two townspeople without a guild make his own one large enough for both rewards.
local NEW_GUILDS, DUE, BERTRAM, CLARA = 23, 2, 102, 103
play("lib/founder", "BraveGeese")
for _, dbid in ipairs { BERTRAM, CLARA } do server.request("alliance_action_req", "ACTION_ALLIANCE_INVITE_JOIN_REQ", dbid) end
expect(function()
  for _, goal in ipairs(data.ActivityData:GetActivity(NEW_GUILDS).ActivityRewardList) do
    if goal.status ~= DUE then return false end
  end
  return true
end, "the rewards for a guild's members")

-- An empty socket sends him to the mall, which sells what fits.
functions.Navigate(functions.GetFunction(26), {})
tap "Container_baoshikuang0"
wait(0.5)
stage "an empty socket"
tap "Get more"
see "Small ruby"
wait(0.5)
stage "the mall's rubies"
