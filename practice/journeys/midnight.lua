-- Who plays past midnight hears of the new day's activities, and may do again what can be done so often a day.

play("lib/fresh", 13, 23, 59, 0)
local features = play "lib/features"
local GAMES, SIGN_IN, WHEEL, TOP_UP, INVESTMENT = 4500, 24, 5, 98, 500
local data, isNotice = client.PlayerDataManager.Instance, client.GameData.Function.IsNotice
local function turns() return data.ActivityData:GetActivity(WHEEL).RemainNum end

client.Modules.Mgr.WelfareManager.Instance:RequestDrawSignInDaily()
expect(function() return data.SignInData.SignInCumulativeDays == 1 end, "the day's sign-in")
expect(function() return not isNotice(SIGN_IN) end, "the end of its red dot")

-- Of an investment he is reminded once a day.
features.open(TOP_UP)
tap "Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_2"
expect(function() return not isNotice(INVESTMENT) end, "the end of its red dot")
features.back()

features.open(GAMES)
expect(function() return turns() == 3 end, "the day's turns")
tap "Lucky wheel"
tap "Button_kaishi"
expect(function() return turns() == 2 end, "a turn less")
features.leave("Button_shouchongguanbi", client.PanelName.LuckyLottery)
server.set { send_daily_count = 3 }  -- red envelopes
server.give(4501, 20)
features.open(GAMES)
tap "Egg hunt"
see "Plain egg"

for _ = 1, 90 do
  if client.TessikTimeUtil.GetServerDateTime():format("HH:mm") == "00:00" then break end
  wait(1)
end
expect(function() return isNotice(SIGN_IN) and isNotice(INVESTMENT) and turns() == 3 end, "the new day")
same(client.PlayerAvatar.Player.send_daily_count, 0)

-- The new day has other eggs.
local EGG = "ScrollView_caidanliebiao/mask/content/item_0"
tap(EGG)
see "Not again today"
tap "Button_queding"
see "1/2 eggs"
see(EGG .. "/Container_yizacandan")
features.leave("Button_shouchongguanbi", client.PanelName.EggHittingActivity)
server.clock(14, 20, 0, 1)
see "Container_DailyForecastPanel"
stage "what opens on the next evening"

-- An enchantment has free rolls each day.
local FORGE, SWORD, DUST = 107, 1, 4702
local enchanting = client.Modules.Mgr.EnchantManager.Instance
server.set { level = 8 }
server.give(DUST, 1)
answered()
enchanting:RequestUnlockPart(SWORD)
enchanting:RequestUnlockSlot(SWORD, 1)
answered()
server.set { enchant_free_count = 2 }
expect(function() return not isNotice(FORGE) end, "the last free roll")
server.endDay()
expect(function() return isNotice(FORGE) end, "new ones")
