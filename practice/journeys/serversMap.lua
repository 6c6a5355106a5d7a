-- The map that the servers fight for: the field's own map leads him to a boss, which brings points in its territory, for
-- him and for his server. Who has the most when a territory is settled holds it.

play "lib/fresh"
local setClock = play "lib/clock"
local maps = play "lib/maps"
local functions, world = client.GameData.function_helper, client.TessikWorld
local player, data = client.PlayerAvatar.Player, client.PlayerDataManager.Instance.CrossManorData
local MAP, TERRITORY, FIELD, OURS = 173, 22, 2622, 1

setClock(3, 2130)
server.set { level = 40 }
functions.OpenFunction(MAP)
see "Your points this week: 0"
expect(function() return data:GetOccupyData(21) end, "who holds what")
same(data:GetOccupyData(TERRITORY), nil)
client.PanelManager.Instance:ShowMainUI()

client.Modules.Mgr.MissionManager.Instance:EnterMission(FIELD)
entered(FIELD)
maps.open()
see "Lord of the Heath"
wait(0.5)
stage "the bosses on the map"
tap "lv.20"
gone "Container_xiaoditu"
expect(function() return math.abs(player.position.x - 11) + math.abs(player.position.z - 14) < 5 end, "the way to the warden")
local warden = server.nearestMonster()
server.alter(warden, { cur_hp = 40 })
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
expect(function() return not world.GetEntity(warden) end, "his end")
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
expect(function() return data:GetFightDataList(TERRITORY)[1].score == 5 end, "the points of his server")
expect(function() return data.fixTerritoryDataDict[TERRITORY].territoryData.self_score == 5 end, "his own points")

setClock(3, 2201)
functions.OpenFunction(MAP)
see "Your points this week: 5"
expect(function() return data:GetOccupyData(TERRITORY).serverId == OURS end, "another territory of his server")
wait(0.5)
stage "a new territory"
