-- A personal boss waits for each visit, as often as a day has entries. It leaves its usual things, too.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local functions = client.GameData.function_helper
local PERSONAL_BOSSES, LAIR, OLD_OGRE, USUAL = 78, 1001, 181, 102
local function owned(item) return client.GameData.item_helper.GetMyMoneyCountByItemId(item) end

local function meetBoss()
  tap "Go"
  entered(LAIR)
  see "Defeat Old Ogre"
  local boss = client.ActionEntitiesUtils.GetFirstMonsterFromMonsterID(OLD_OGRE)
  same(boss.cur_hp, boss.max_hp)
  return boss
end

local function comeHome(entriesLeft)
  cameHome()
  functions.Navigate(functions.GetFunction(PERSONAL_BOSSES), {})
  see("Entries: " .. entriesLeft .. "/3")
end

server.set { level = 40 }
comeHome(3)
wait(0.5)
stage "the personal bosses"
local potions = owned(USUAL)
server.alter(meetBoss().id, { cur_hp = 40 })
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
expect(function() return owned(USUAL) > potions end, "the usual things")
comeHome(2)
for entriesLeft = 1, 0, -1 do
  meetBoss()
  client.Modules.Mgr.MissionManager.Instance:RequestQuitMission()
  comeHome(entriesLeft)
end
tap "Go"
see "No entries are left today"
