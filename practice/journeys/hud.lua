-- A newcomer plays with nothing but the screen: he taps and strikes, walks by the stick, picks up and meets a player.

play "lib/fresh"
local hud = play "lib/hud"
see "Lv. 1"
see "900/900"
see "ms"
wait(1)

hud.strike(client.TessikWorld.GetEntity(server.nearestMonster()))
hud.walkByStick()
hud.strikeWolf()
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
