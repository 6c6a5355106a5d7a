-- Both pages of the settings, and what their choices do in the world.

play "lib/fresh"
local settings = play "lib/settings"
local world = client.TessikWorld
local POTION, AWAY_CARD, SWORD = 101, 1201, 1000011

local wolf = server.wolf(2, 2, 50)
expect(function() return world.GetEntity(wolf).actor and world.GetEntity(wolf).actorVisible end, "the wolf")
settings.hideMonsters(true)
same(world.GetEntity(wolf).actorVisible, false)
stage "an empty meadow"
settings.hideMonsters(false)
same(world.GetEntity(wolf).actorVisible, true)
server.remove(wolf)

-- Cards add to the time away, up to 20 hours.
server.give(AWAY_CARD, 12)
server.set { hang_up_time = 59 }
settings.open(2)
see "59 min"
stage "the second page"
tap "Button_sharedjia"
tap "Container_shuliangxuanze/Button_jia"
tap "Confirm"
see "would be wasted"
tap "Container_MessageBox/Container_middleCenter/Button_quxiao"
tap "Button_sharedjia"
tap "Confirm"
see "19 h"
tap "Button_sharedjia"
tap "Confirm"
see "No more time can be stored"

-- He fetches the sword, and the other drop only when that is chosen again.
tap "Container_zidongshiqu/Container_pingbi5/Toggle_pingbi"
settings.close()
server.travel(2, 16, 8)
expect(function() return client.GameSceneManager.GetInstance().curMapID == 2 and client.PlayerAvatar.Player.isInSpace end, "the cave")
local sword, other = server.drop(SWORD, -2.5, 0), server.drop(POTION, 0, -2.5)
expect(function() return world.HasEntity(sword) and world.HasEntity(other) end, "the drops")
if not client.PlayerAvatar.Player.is_auto_fight_mode then press "Space" end
expect(function() return not world.HasEntity(sword) end, "the pick-up of the sword")
wait(3)
same(world.HasEntity(other), true)
settings.open(2)
tap "Container_zidongshiqu/Container_pingbi5/Toggle_pingbi"
settings.close()
expect(function() return not world.HasEntity(other) end, "the pick-up of the potion")

-- Who stands on a drop keeps nobody from the next one.
local rival = server.rival("Morwen", 3, 0)
expect(function() return world.GetEntity(rival).actor end, "somebody else")
local covered, free = server.drop(SWORD, 3, 0), server.drop(SWORD, 0, -3.5)
expect(function() return world.HasEntity(covered) and world.HasEntity(free) end, "two more drops")
expect(function() return not world.HasEntity(free) end, "the pick-up of the free one")
stage "somebody stands on a drop"
