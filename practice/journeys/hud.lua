-- A newcomer plays with nothing but the screen: he taps and strikes, walks by the stick, picks up and meets a player.

play "lib/fresh"
local hud = play "lib/hud"
see "Lv. 1"
see "2680/2680"
see "ms"
wait(1)

hud.strike(client.TessikWorld.GetEntity(server.nearestMonster()))
hud.walkByStick()
hud.strikeWolf()

-- The count of a combo lies over the list of more features, and lets taps through.
local features = play "lib/features"
features.open(5503)
see "Leaderboards"
wait(0.5)
client.DamageManager.Instance:Hits()
see "COMBO"
tap { x = 510, y = 796 }
gone "COMBO"
see "Container_RankPanel"
press "Escape"
gone "Container_RankPanel"
wait(0.5)

hud.strikeBoss()
hud.bleed()
hud.readBuffs()
hud.meetRival()
hud.pickUpSlowly()

client.PanelManager.Instance:GetPanel(client.PanelName.MainBattleUI):RefreshReviveCountDown(true)
see "Back to life in"
stage "waiting for a revival"
gone "Back to life in"

server.travel(2, 16, 8)
tap "Leave"
see "Do you want to leave"
stage "in the cave"
tap "Cancel"

-- Who has rated the client in the store goes on seeing his level rise.
client.SystemConfig.Language = "kr"
client.SystemConfig.CfgNodeData["IsShowStorePraiseGuide"] = "1"
client.LoginManager.Instance:StorePraiseGuideSuccHandler()
server.set { level = 21 }
see "Lv. 21"
