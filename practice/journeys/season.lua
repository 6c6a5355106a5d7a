-- The scripts say that it is a season. One fights with the skills of the war spirit, and finds features, bosses and ranks.
-- The next realm takes more than at other times.

client.GameOfTheSeasonManager.ownerDbid = 1
play "lib/fresh"
local player, features = client.PlayerAvatar.Player, play "lib/features"
see "at level"  -- the next feature

local wolf = server.wolf(-2, -1, 200)
expect(function() return client.TessikWorld.GetEntity(wolf).actor end, "the wolf's model")
player.skillLockManager:OnTouchEntity(wolf)
expect(function() return player.skillManager:CanDo(101) == 0 end, "his first skill")
client.PlayerCommandManager.Instance:PlaySkill(1, 0)
expect(function() return client.TessikWorld.GetEntity(wolf).cur_hp < 200 end, "the hit")
stage "a fight of the season"

features.open(75)
see "Old Ogre"
stage "bosses of the season"
features.back()

features.open(5503)
tap "Leaderboards"
see "Falk"

client.ExtensionUtil.Show(client.PanelName.Realm)
see "/200"
see "0/3"
