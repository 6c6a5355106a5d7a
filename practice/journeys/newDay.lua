-- Who waits for midnight with a panel open goes on with the new day's numbers.

play "lib/veteran"
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local scenes, missions = client.GameSceneManager.GetInstance(), client.Modules.Mgr.MissionManager.Instance
local function ask(request, action, ...) server.request(request .. "_req", "ACTION_" .. action, ...) end

-- What he has used up shows `before`, and the next day, or so many days later, `after`.
local function waits(feature, before, after, days)
  functions.Navigate(functions.GetFunction(feature), {})
  see(before)
  server.endDay(days)
  see(after)
  stage(after)
  client.PanelManager.Instance:ShowMainUI()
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
waits(69, "Sold out", "3/3 left")
same(player.vip_exp, experience + 10)

-- The dungeons.
server.stars(3, 3)
ask("mission_action", "MOP_UP_MISSION", 3, 1)
waits(7, "Entries left today: 0/3", "Entries left today: 3/3")
missions:EnterMission(1001)
expect(function() return scenes.curInstanceID == 1001 and not scenes.inLoading end, "the lair")
missions:RequestQuitMission()
expect(function() return scenes:IsInField() and not scenes.inLoading and player.isInSpace end, "the way back")
waits(78, "Entries: 2/", "Entries: 3/")

for _ = 1, 5 do ask("arena", "ARENA_CHALLENGE_REQ", 1) end
waits(103, "Challenges: 0", "Challenges: 5")
ask("escort", "ESCORT_PROCESS_REQ", 0)
see "Well escorted"
waits(92, "Escorts left: 1", "Escorts left: 2")

server.set { animal_tired_value = 0 }
waits(1730, "Hunts on the island: 0/5", "Hunts on the island: 5/5")
server.set { tired_value = 0 }
waits(76, "Rewarded hunts: 0/5", "Rewarded hunts: 5/5")
server.territoryScore(50)
waits(211, "Your points this week: 50", "Your points this week: 0", 7)
