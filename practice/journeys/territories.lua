-- The territories of guilds, the fights about them and their bosses; then the map that servers fight for, with what it
-- brings.

play "lib/fresh"
local setClock = play "lib/clock"
local functions = client.GameData.function_helper
local player, data = client.PlayerAvatar.Player, client.PlayerDataManager.Instance
local HEGEMONY, BOSSES, TREASURE, ALL, MAP = 195, 193, 194, 191, 173

local function open(id) functions.Navigate(functions.GetFunction(id), {}) end
local function leave()
  tap "Leave"
  tap "Container_MessageBox/Container_middleCenter/Button_queding"
  cameHome()
end

play("lib/founder", "BraveGeese")
setClock(7, 1905)
server.holdTerritory(3, 2000)

-- Each territory has its titles, and the members of the guild that holds it.
open(ALL)
tap "Container_chenghao/Container_lingdong/Button_checkmark"
see "Falk"
see "Lord of the land"
wait(0.5)
stage "the first territory"
tap "Rosefield"
see "Dorian"
gone "Falk"
wait(0.5)
stage "the second territory"
tap "Brightmoor"
see "BraveGeese"
gone "Dorian"
see "Your title: none"
server.title(23)
gone "Your title: none"

-- The treasure: his tier is lit; inside there are waves and ranks.
open(TREASURE)
see "Score of your territory: 2000"
local lit = "Container_jifenjiangli%d/Container_jihuozhuangtai"
see(lit:format(2))
gone(lit:format(1))
wait(0.5)
stage "the treasure"
tap "Enter"
see "It isn't open now"
setClock(7, 2005)
tap "Enter"
entered(2303)
see "Wave"
see "0/2"
see "1.Practice"
wait(0.5)
stage "the fight about the treasure"

-- Another victory on the same evening brings points, but no second treasure.
local function win() player:ListRpcCall("mission_action_req", client.action_config.ACTION_FINISH_CLIENT_MISSION, { 1 }) end
local gold = player.money_gold
win()
see "You have gained"
same(player.money_gold, gold + 1000)
press "Escape"
gone "You have gained"
leave()
open(TREASURE)
see "Score of your territory: 2000"
tap "Enter"
entered(2303)
win()
see "Only the first victory of a day is rewarded here"
same(player.money_gold, gold + 1000)
leave()

-- The hegemony: what the places bring, the fight, and its overlay folded away.
server.set { alliance_rank_state = 1 }
open(HEGEMONY)
see "Ranks are being settled"
server.set { alliance_rank_state = 0 }
gone "Ranks are being settled"
tap "Rewards by place"
see "Players"
wait(0.5)
stage "the rewards of the hegemony"
tap "Container_ManorRankRewardPanel/Container_zhuxianboss/Button_gunbitanchuang"
setClock(7, 2105)
tap "Enter"
entered(2401)
see "1.Amberwood"
see "1.Falk"
wait(0.5)
stage "the fight of the territories"
tap "Container_ManorHegemonyBattlePanel/Container_lingdizhengba/Button_suoanniu"
gone "1.Amberwood"
tap "Container_ManorHegemonyBattlePanel/Container_lingdizhengba/Button_shenanniu"
see "1.Amberwood"
leave()

-- The bosses: a territory, one of them, what it drops; he follows it and goes there.
open(BOSSES)
see "Lords: 1"
wait(0.5)
stage "the bosses of all territories"
tap "Container_lingdi/Container_qiangweixinxi"
see "Lord of the Heath"
wait(0.5)
stage "the bosses of one territory"

-- The back key leaves them together with the strip above them, which has the way out.
press "Escape"
gone "Lord of the Heath"
gone "Container_ManorBossPanel"
open(BOSSES)
tap "Container_lingdi/Container_qiangweixinxi"
tap "Lord of the Heath"
see "What it drops"
local follow = "Container_guaiwudiaoluo/Container_diaoluoxinxi/Container_main/Toggle_quanxuan"
local LORD = 22004
local function isFollowed()
  for _, boss in ipairs(data.BossDataManager.BossCareList) do
    if boss == LORD then return true end
  end
  return false
end
local before = isFollowed()
tap(follow)
same(isFollowed(), not before)
wait(0.5)
stage "a boss of the territory"

-- Its hour comes while he reads about it; another territory closes it.
local isOpen = false
replace("Modules.Data.ManorData.IsOpenManorBoss", function() return isOpen end)
see "The bosses sleep now"
isOpen = true
gone "The bosses sleep now"
local tab = "%s/Container_lingdiboss/ScrollView_liebiao/mask/content/item_%d"
tap(tab:format("Container_ManorBossPanel", 3))
gone "What it drops"
tap(tab:format("Container_ManorBossPanel", 2))
tap "Lord of the Heath"
tap "Go there"
entered(2202)
see "Bosses here"
leave()

-- The map of the servers: the roads of his own, fog over the others; what is known of a territory.
open(MAP)
see "New bosses at"
see "Meadow"
expect(function() return data.CrossManorData:GetMyManorArrowList()[1] end, "the roads")
wait(0.5)
stage "the map of the servers"
local map = "Container_CrossManorBossOverviewPanel/Container_lingdi/"
tap "Container_manor_21/Container_lingdi"
see "Held by Harbour"
see "min, for the holder"
setClock(7, 2140)
see "Settled in 19 min"
wait(0.5)
stage "a territory of the map"
tap "Container_CrossManorInfoPanel/Container_zhanlingzhuangkuang/Button_close"

-- A chest for his points, then the rewards of two territories, one after the other.
server.territoryScore(50)
tap(tab:format("Container_CrossManorBossPanel", 1))
see "Held by Meadow"
tap(tab:format("Container_CrossManorBossPanel", 0))
see "Your points this week: 50"
local items = player.money_gold
tap(map .. "Container_jiangli0/Image_lingquanniu")
expect(function() return player.money_gold == items + 1000 end, "what was in the chest")
see(map .. "Container_jiangli0/Image_lingqugougou")
wait(0.5)
stage "a chest drawn"
tap "Container_manor_11/Container_lingdi"
see "Windgate is yours"
client.Modules.Mgr.CrossManorManager.Instance:CrossTerritoryShowReq(12)
wait(0.5)
stage "a reward"
local draw = "Container_CrossManorRewardTipsPanel/Container_wanfashuoming/Button_lingqu"
tap(draw)
see "Saltcliff is yours"
tap(draw)
gone "Container_CrossManorRewardTipsPanel"
expect(function() return player.money_gold == items + 3000 end, "both rewards")
gone "Container_manor_11/Image_baoxiangicon"

-- At midnight the strongest guilds have got the territories; his own isn't among them. At six he has rested.
server.set { cross_domain_tired = 50 }
open(ALL)
see "BraveGeese"
setClock(1, 600)
expect(function() return player.cross_domain_tired == 0 end, "his rest")
see "Silver Owls"
gone "BraveGeese"
see "They are settled every night"
