-- The dungeon hall: the den is won with three stars and swept with the ticket that it gave; then two floors of the tower.

play "lib/fresh"
local hall, den, run = play "lib/hall", play "lib/den", play "lib/run"
local DEN, TICKET = 3, 4401
local function tickets() return client.PlayerDataManager.Instance.BagData:GetItemBagData():GetItemNum(TICKET) end

hall.open()
see "Opens at Lv. 10"
stage "the hall"
tap "Sweep"
see "Win it with three stars first"
hall.start(DEN)
den.clear()
run.seeVictory(3)
run.leave()

hall.open()
see "2/3"
same(tickets(), 2)  -- the festival doubles what the den pays
hall.sweep()
see "1/3"
stage "swept"
hall.closeSweepResult()

server.set { money_gold = 0 }
hall.buyEntry()
see "You don't have enough"
server.set { money_gold = 100 }
hall.buyEntry()
see "2/3"

hall.tab "Tower"
see "Floor 1 gives"
wait(0.3)
stage "the tower"
hall.climb(2)

-- A quest that asks for a floor which he has cleared already.
server.quest(9)
see "Clear: Tower, floor 1 (1/1)"

hall.open "Tower"
see "Floor 3 gives"
drag("Container_taceng/ScrollView_liebiao/mask", 0, 120)
see "Cleared"
stage "a cleared floor"

hall.tab "Rift"
tap "Button_sharedwenhao"
see "Container_TipsPanel"
stage "the rules of the rift"
tap { x = 360, y = 300 }
gone "Container_TipsPanel"
hall.close()

-- The leaderboard of the tower tells how high he is.
client.GameData.function_helper.OpenFunction(119)
tap "Tower"
local function floors()
  local all, known = client.PlayerDataManager.Instance.RankData:GetRankDataByRankType(9):GetRankPlayerList(), {}
  for i = 1, #all do known[all[i].PlayerName] = all[i].ExtraDesc end
  return known
end
expect(function() return floors()[client.PlayerAvatar.Player.name] == "2" end, "his floor")
stage "the leaderboard of the tower"
client.PanelManager.Instance:ShowMainUI()

-- A wolf waits in the rift, and is counted; the next run begins anew.
for run = 1, 2 do
  client.Modules.Mgr.MissionManager.Instance:EnterMission(51)
  see "Monsters: 0"
  see "Monsters: 1"
  stage("in the rift, run " .. run)
  server.travel(1)
  gone "Monsters: 1"
end
