-- The last minute of the egg hunt: its button goes, the sale begins its next round, and the day's programme tells what
-- opens now, all by themselves.

play("lib/fresh", 14, 19, 59, 0)
local features = play "lib/features"
local GAMES, EGG_HUNT = 4500, 238
local EGGS = "Egg hunt"

local functions = client.GameData.function_helper
expect(function() return functions.IsOpen(functions.GetFunction(EGG_HUNT), false, true) end, "the activities")
features.open(GAMES)
see(EGGS)
stage "the last minute"
tap "Flash sale"
see "Next round"
see "Supply chest"
stage "a round of the sale"

expect(function() return client.TessikTimeUtil.GetServerDateTime():format("HH:mm") >= "19:59" end, "the evening")
for _ = 1, 60 do
  if client.TessikTimeUtil.GetServerDateTime():format("HH:mm") == "20:00" then break end
  wait(1)
end
see "Container_DailyForecastPanel"
stage "what opens now"
tap "Container_DailyForecastPanel/Container_wanfayugao/Button_close"
see "This is the last round"
stage "the next round"
tap "Container_xianshimiaosha/Button_anniuback"
gone "Container_FlashSaleActivityPanel"
features.open(GAMES)
see "Lucky wheel"
gone(EGGS)
stage "without the eggs"

-- The open hall of the day's activities notices when one of them is over.
press "Escape"
features.open(71)
tap "ScrollView_menuList/mask/content/item_1"
see "Evening hunt"
server.clock(14, 20, 30, 5)
see "Over"

-- Fireworks that lie open ask for others' wins until they end.
press "Escape"
local answers = 0
replace("Modules.Mgr.ActivityManager.OnFireworkResp", function() answers = answers + 1 end)
functions.OpenFunction(203)
see "+10"
expect(function() return answers > 1 end, "others' wins")
server.clock(20, 23, 0, 5)
wait(6)
answers = 0
wait(4)
same(answers, 0)
