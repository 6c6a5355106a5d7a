-- Who waits for midnight with a panel open goes on with the new day's numbers.

play "lib/veteran"
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local panels = client.PanelManager.Instance
local missions = client.Modules.Mgr.MissionManager.Instance
local function ask(request, action, ...) server.request(request .. "_req", "ACTION_" .. action, ...) end
local function open(feature, ...) functions.Navigate(functions.GetFunction(feature), { ... }) end

-- The open panel shows `before`, and the next day, or so many days later, `after`.
local function renews(before, after, days)
  see(before)
  server.endDay(days)
  see(after)
  stage(after)
  panels:ShowMainUI()
end

-- What he buys in the side shops has no limit that could end. The others begin anew all the same.
local function buy(offer, item, count) ask("market_action", "MARKET_BUY", 1, offer, item, count) end
buy(4501, 4503, 1)
buy(4502, 4502, 2)
buy(4503, 4501, 1)
buy(4601, 4601, 1)
buy(6, 103, 3)
answered()
local experience = player.vip_exp
open(69)
renews("Sold out", "3/3 left")
same(player.vip_exp, experience + 10)

-- The dungeons, also that for two.
for _, hall in ipairs { { page = 9, dungeon = 3, has = "3/3" }, { page = 10, dungeon = 41, has = "2/2" },
                        { page = 11, dungeon = 51, has = "2/2" } } do
  server.stars(hall.dungeon, 3)
  ask("mission_action", "MOP_UP_MISSION", hall.dungeon, 1)
  open(hall.page)
  renews("Entries left today: 0", "Entries left today: " .. hall.has)
end
ask("mission_action", "MISSION_TYPE_BUY_TIMES", 4201)
open(167)
renews("Purchases left: 3", "Purchases left: 4")
same(client.PlayerDataManager.Instance.PriceData.pbPriceList.price_info[1].buy_count, 0)

-- The bosses.
missions:EnterMission(1001)
entered(1001)
missions:RequestQuitMission()
cameHome()
open(78)
renews("Entries: 2/", "Entries: 3/")
server.set { animal_tired_value = 0 }
open(1730)
renews("Hunts on the island: 0/5", "Hunts on the island: 5/5")
server.set { tired_value = 0 }
open(76)
renews("Rewarded hunts: 0/5", "Rewarded hunts: 5/5")
server.set { ancient_tired = 0 }
open(226)
renews("Rewarded hunts: 0/5", "Rewarded hunts: 5/5")
server.territoryScore(50)
open(211)
renews("Your points this week: 50", "Your points this week: 0", 7)

-- The arena, an escort, the wheel.
for _ = 1, 5 do ask("arena", "ARENA_CHALLENGE_REQ", 1) end
open(103)
renews("Challenges: 0", "Challenges: 5")
ask("escort", "ESCORT_PROCESS_REQ", 0)
see "Well escorted"
open(92)
renews("Escorts left: 1", "Escorts left: 2")
server.loseTurns()
client.Modules.Mgr.ActivityManager.Instance:RequestActivityData()
answered()
open(227)
renews("Turns left: \u{200B}0", "Turns left: \u{200B}3")

-- The envelopes of his guild.
play("lib/founder", "NewGeese")
server.set { send_daily_count = 5 }
open(84, "4")
tap "Button_fahongbao"
renews("Sent today: 5 of 5", "Sent today: 0 of 5")

-- What goes by the clock itself: the boss of his guild has left, his gift box has another present, what is over begins anew,
-- and a notice of the evening ends with the day.
local data, marry = client.PlayerDataManager.Instance, client.Modules.Mgr.MarryManager.Instance
ask("alliance_action", "ALLIANCE_BOSS_STONE_REQ")
ask("alliance_action", "ALLIANCE_OPEN_BOSS_REQ")
client.Modules.Mgr.GuildManager.Instance:AllianceBossInfoReq()
expect(function() return data.GuildData.pbAllianceBoss.enter_state == 1 end, "the boss")

server.befriend("Anna", 300)
expect(function() return #data.FriendData.myFriendList == 1 end, "his friend")
marry:MarriagePropose(data.FriendData.myFriendList[1], 2)
see "You are married!"
marry:MarriageBuyBox()
wait(2)  -- one present deserves another
marry:MarriageGetBox(1)
answered()
marry:MarriageGetBoxInfo()
expect(function() return data.MarryData.boxInfo.daily_get == 1 end, "today's gift")

local TODAY = 10
server.clock(TODAY, 20, 0, 0)
see "Container_DailyForecastPanel"
ask("marriage_action", "MARRIAGE_BOOK_WEDDING", 21)
marry:MarriageQueryWedding(1)
expect(function() return data.MarryData.AppointInfoDict[21].isBook end, "the hour of his wedding")
server.clock(TODAY, 23, 59, 45)
local evening = client.Global.serverTimeStampSecond
expect(function() return client.Global.serverTimeStampSecond > evening + 3600 end, "the last minute")
open(73)
see "Over"
stage "the last seconds"
expect(function() return data.GuildData.pbAllianceBoss.enter_state == 0 end, "the new day")
gone "Over"
same(data.MarryData.boxInfo.daily_get, 0)
same(data.MarryData.AppointInfoDict[21].isBook, false)
gone "Container_DailyForecastPanel"
stage "the new day"
