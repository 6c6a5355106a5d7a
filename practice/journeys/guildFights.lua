-- The guild's evenings: the dinner with its lucky bags, the defence, and the fight for the hegemony.

play "lib/fresh"
local run, walk, setClock = play "lib/run", play "lib/walk", play "lib/clock"
local purse, features = play "lib/purse", play "lib/features"
local scenes, functions = client.GameSceneManager.GetInstance(), client.GameData.function_helper
local DINNER, DEFENCE, HEGEMONY, BOSS, FIGHT_RANKS = 95, 96, 97, 106, 84
local LUCKY_BAG, STONE, CHEST = 4003, 4002, 104
local player, guilds = client.PlayerAvatar.Player, client.Modules.Mgr.GuildManager.Instance.guildData

-- Who applies to all is let in by the first leader who sees it.
client.Modules.Mgr.GuildManager.Instance:AllianceOnekeyApplyReq(0, 1)
expect(function() return player.alliance_name == "Stone Tower" end, "a guild")

local function open(activity) functions.Navigate(functions.GetFunction(activity), nil) end

local function enter(name)
  see "The boss"  -- the strip above the page
  wait(0.5)
  stage(name)
  tap "Enter"
  expect(function() return not scenes:IsInField() and not scenes.inLoading and player.isInSpace end, "the map")
end

local function hearOfRank()
  see "Your guild is among the first three!"
  wait(0.3)  -- he reads it
  tap "OK"
  gone "Your guild is among the first three!"
end

-- The territories lead to the ranking of the guilds. His own place stands beside it.
functions.Navigate(functions.GetFunction(FIGHT_RANKS), { "3", "1" })
see "The strongest guilds"
gone "Not ranked"
hearOfRank()
client.PanelManager.Instance:ShowMainUI()

-- At midnight the strongest guilds have got the territories, and their best members titles.
setClock(3, 1030)
see "You are number 3 and win the title Banner knight."
tap "Collect"
functions.Navigate(functions.GetFunction(FIGHT_RANKS), { "3" })
hearOfRank()
see "Falk"
gone "Win a territory for a title"
see "Banner knight"

-- A page that comes by itself has its tab selected, and the tab of the one before leads back.
open(BOSS)
see "Give stones"
see "The boss"
wait(0.5)
open(DINNER)
see "19:00-19:30"
tap "The boss"
see "Give stones"

-- His guild has its stones. Its leader lives in town, and calls the boss by himself; late in the evening not any more.
setClock(3, 2355)
server.give(STONE, 5)
tap "Give stones"
see "Stones of the guild: 5 of 5"
wait(4)
see "Stones of the guild: 5 of 5"
setClock(4, 0900)
see "The boss is here!"
see "Stones of the guild: 0 of 5"
features.shoot "the boss that Falk has called"

-- The next one waits until his guild has fought, also beyond midnight: else this victory would end both.
server.give(STONE, 5)
tap "Give stones"
see "Stones of the guild: 5 of 5"
setClock(4, 2358)
enter "the boss's page"
setClock(5, 0001)
wait(4)
if not player.is_auto_fight_mode then press "Space" end
run.seeVictory()
expect(function() return guilds.pbAllianceBoss.enter_state == 1 end, "the next boss")
same(guilds.pbAllianceBoss.summon_stones, 0)
run.leave()

-- Too early: the page says when.
open(DINNER)
see "19:00-19:30"
tap "Enter"
see "It isn't open now"

setClock(3, 1905)
enter "the dinner's page"
see "Find them before the dinner ends."
see "0/2"
local gold = player.money_gold
for _ = 1, 3 do
  local bag = expect(function() return server.first("DropItem") end, "a bag")
  walk.to(bag.x, bag.y)
  expect(function() return not client.TessikWorld.HasEntity(bag.id) end, "the bag")
end
expect(function() return player.money_gold == gold + 600 end, "the gold of three bags")
same(client.PlayerDataManager.Instance.BagData:GetBagData(1):GetItemNum(LUCKY_BAG), 0)  -- it was opened at once
see "2/2"
see "1/1"
stage "the dinner"
run.leave()

setClock(5, 2005)
open(DEFENCE)
enter "the defence's page"
see "Wave"
stage "the defence"
tap "Rewards"
see "Rewards by place"
tap "Container_paimingjiangli/Button_gunbi"
run.leave()

setClock(7, 2035)
open(HEGEMONY)
see "Stone Tower"
enter "the hegemony's page"
see "1.Stone"
see "2.Quiet"
wait(1)
stage "the hegemony"
local before = guilds.myAllianceScore
expect(function() return guilds.myAllianceScore > before end, "his guild's next points")
if not player.is_auto_fight_mode then press "Space" end
expect(function() return guilds.myScore > 0 end, "points of his own")
run.leave()

-- At nine the strongest guild has won again. The prizes that Falk would hand out are for who has fought best.
local wins, chests = guilds.pbAllianceHegemony.winning_streak, purse.owns(CHEST)
setClock(7, 2100)
expect(function() return guilds.pbAllianceHegemony.winning_streak == wins + 1 end, "the victory")
purse.has(CHEST, chests + 2)

-- He leads the winners: the prizes are his to hand out.
server.triumph()
open(HEGEMONY)
see("Victories in a row: " .. wins + 2)
tap "All rewards"
tap "Hand out"
see "Anna"
for i = 1, #guilds.distributeList do
  tap("Container_fenpeijiangli/ScrollView_jiangli/mask/content/item_" .. i - 1)
  tap "Container_fenpeijiangli/ScrollView_chengyuan/mask/content/item_0"
  wait(0.5)
  if i == 1 then stage "a prize for Falk" end
  tap "Give"
  expect(function() return guilds.distributeList[i].disstate == 1 end, "the prize's new owner")
end
wait(0.5)
stage "handed out"
tap "Container_fenpeijiangli/Button_gunbi"
gone "Hand out"
