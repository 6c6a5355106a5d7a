-- The island of the beasts: a living boss is chosen and beaten; it drops gear for them, and the island keeps the record.

play "lib/fresh"
local features = play "lib/features"
local player, world = client.PlayerAvatar.Player, client.TessikWorld
local GROWTH, SHORE, OGRE, BEASTS_BAG = 170, 1901, 19001, 8
local hall = "Container_MythAnimalIslandPanel/Container_middle/Container_bossdatingyoucengshu/"
local floors = hall .. "Container_bottom/ScrollView_rewardList/mask/content/"

features.open(GROWTH)
tap "Beast island"
see "Hunts on the island: 5/5, in teams, too"
see "Hunter of level 1"
wait(0.5)
stage "the island of the beasts"
tap(floors .. "item_1")
see "Giant of the heath"
tap(floors .. "item_0")
see "Old Ogre"
tap(hall .. "Button_bossxinxi")
see "Attributes"
wait(0.5)
stage "a boss of the island"
tap "Old Ogre"  -- back to what it drops
see "Best gear here"
tap(hall .. "Container_main/Button_lijiqianwang")
entered(SHORE)

tap "Old Ogre"
local ogre = server.nearestMonster()
expect(function()
  local boss = world.GetEntity(ogre)
  return boss and math.abs(boss.position.x - player.position.x) + math.abs(boss.position.z - player.position.z) < 5
end, "his walk to the boss")
press "Space"
expect(function() return world.GetEntity(ogre).drop_owner_id == player.id end, "his mark on the boss")
server.alter(ogre, { cur_hp = 40 })
local gear = client.PlayerDataManager.Instance.BagData:GetBagData(BEASTS_BAG)
expect(function() return gear:GetAllItemCount() == 1 end, "gear for the beasts")
press "Space"
same(player.animal_tired_value, 4)
same(player.hunt_score, 10)

client.ExtensionUtil.Show(client.PanelName.MythAnimalIsland, nil)
tap "Drops"
see "found"
wait(0.5)
stage "what the island has dropped"
tap "Container_MythAnimalIslandPanel/Container_top/Button_gunbi"
gone "Container_MythAnimalIslandPanel"
