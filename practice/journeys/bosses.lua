-- The boss hunt: a boss is looked at and followed; a tip leads to it when it is back; it is beaten, and gives its prize.

play "lib/fresh"
local features = play "lib/features"
local player, world = client.PlayerAvatar.Player, client.TessikWorld
local OGRE, MATRIARCH, HEATH, HORN = 8001, 8002, 801, 1120
local OLD_OGRE = 181  -- the monster
local hall = "Container_WorldBossPanel/Container_middle/Container_bossdating/"

local function nearest()
  entered(HEATH)
  return server.nearestMonster()
end

server.bossesComeBackIn(6)
features.open(75)
see "Old Ogre"
see "Grey Matriarch"
stage "boss hunt"
local floors = hall .. "Container_bottom/ScrollView_rewardList/mask/content/"
tap(floors .. "item_1")
see "Giant of the heath"
tap(floors .. "item_0")
tap "Grey Matriarch"
see "Rewarded hunts: 5/5"
tap(hall .. "Button_bossxinxi")
see "Attributes"
wait(0.5)
stage "what a boss looks like"
tap(hall .. "Button_diaoluoxinxi")
tap(hall .. "Button_jishajilu")
see "Edda"
wait(0.5)
stage "latest kills"
tap "Container_BossKilledPanel/Container_jishajilu/Button_close"

-- Another tab, and back: the buttons mean him who is shown.
tap "Drops"
see "Dorian"
wait(0.5)
stage "what bosses have dropped"
tap "Bosses"
local bosses = client.PlayerDataManager.Instance.BossDataManager
answered()  -- the list comes anew
tap(hall .. "Container_main/Toggle_quanxuan")

-- With his hunts used up he may go all the same.
server.set { tired_value = 0 }
server.give(HORN, 1)
tap(hall .. "Container_main/Button_lijiqianwang")
same(bosses.CurBossId, OGRE)
entered(HEATH)
see "Bosses here"
see "Here now"
stage "the bosses of the map"
server.set { tired_value = 5 }

-- He walks to the one that he taps, and strikes it.
tap "Old Ogre"
same(bosses.CurBossId, OGRE)
local ogre = nearest()
local function near(id)
  local boss = world.GetEntity(id)
  return boss and math.abs(boss.position.x - player.position.x) + math.abs(boss.position.z - player.position.z) < 5
end
expect(function() return near(ogre) end, "his walk to the boss")
press "Space"
expect(function() return world.GetEntity(ogre).drop_owner_id == player.id end, "his mark on the boss")
stage "fighting the boss"

-- On the maps where servers meet, the overlay also ranks the damage done to him.
server.damageRanking(26001)
client.ExtensionUtil.Close(client.PanelName.BossMainPanel)
client.ExtensionUtil.Show(client.PanelName.CrossManorBattle)
tap "Damage"
see "100%"
wait(0.3)
stage "ranking of the damage"
client.ExtensionUtil.Close(client.PanelName.CrossManorBattle)
gone "100%"
client.ExtensionUtil.Show(client.PanelName.BossMainPanel)

server.alter(ogre, { cur_hp = 40 })
local picks = server.picks()
see "00:00:"
expect(function() return server.picks() >= picks + 2 end, "its prize")
press "Space"
same(player.tired_value, 4)

-- It is back, and a tip leads him to it.
local news = "Container_QuickItemPanel/Container_tipsbossrevive"
see(news .. "/Button_shiyong")
stage "the boss is back"
server.jump(30, 40)
tap(news .. "/Button_shiyong")
gone(news)
expect(function()
  local prey = world.GetEntity(player.lock_target_id)
  return prey.monster_id == OLD_OGRE and prey.drop_owner_id == player.id
end, "his walk back, and his mark on the next one")
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
bosses.CurBossId = 0  -- else he goes on to it by himself later

-- The ancient field says how many guards stand there.
client.ExtensionUtil.Show(client.PanelName.AncientBoss, client.GameData.function_helper.GetFunction(226))
see "Guards: 3"
stage "the ancient field"

-- Who fights by himself goes on to the next enemy, however far off he stands: in the bosses' home, on the heath, in the
-- ghost domain, on the island, in a territory, on the servers' map and on the ancient field. No boss rewards him any more.
client.ExtensionUtil.Close(client.PanelName.AncientBoss)
server.set { level = 40, tired_value = 0, animal_tired_value = 0, ancient_tired = 0, home_tired = 1000, cross_domain_tired = 1000 }
server.bossesComeBackIn(600)
for _, field in ipairs { 901, HEATH, 1101, 1901, 2201, 2611, 2701 } do
  client.Modules.Mgr.MissionManager.Instance:EnterMission(field)
  entered(field)
  server.jump(30, 14)
  answered()  -- until then the server may still hear of his last place
  ogre = server.nearestMonster()
  server.alter(ogre, { cur_hp = 40 })
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
  expect(function() return not world.GetEntity(ogre) end, "his end")
  expect(function()
    local next = world.GetEntity(player.lock_target_id)
    return next.cur_hp < next.max_hp
  end, "the next fight on the field " .. field)
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
end
stage "the next one"

-- On the way to the guards of the ancient field he doesn't go on to the boss that he hunted there before.
local ANCIENT, ITS_MATRIARCH = 2701, 27002
client.Modules.Mgr.MissionManager.Instance:RequestQuitMission()
cameHome()
server.set { ancient_tired = 5 }
bosses.CurBossId = ITS_MATRIARCH
client.ExtensionUtil.Show(client.PanelName.AncientBoss)
tap "OK"  -- of a note about his rewarded hunts
see "Guards: 3"
wait(0.5)
tap "Container_wuanniu/Button_lijiqianwang2"
entered(ANCIENT)
local entrance = player.position.x
wait(2)
same(math.abs(player.position.x - entrance) < 1, true)

-- There he needs no other entry: the same way only closes the page.
client.ExtensionUtil.Show(client.PanelName.AncientBoss)
see "Guards: 3"
wait(0.5)
tap "Container_wuanniu/Button_lijiqianwang2"
gone "Container_AncientBoss"
gone "Do you want to leave this dungeon?"

-- A lair that he enters without a choice has its own boss, not the one whom he chose on the heath.
for lair, boss in pairs { [1001] = "Old Ogre", [1002] = "Grey Matriarch" } do
  client.Modules.Mgr.MissionManager.Instance:EnterMission(lair)
  entered(lair)
  see("Defeat " .. boss)
end
