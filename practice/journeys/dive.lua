-- The festival's wreck opens twice a day. Then a button leads to its guardian, and two victories are paid.

play("lib/fresh", 10, 11, 0, 0)
local run, features, purse = play "lib/run", play "lib/features", play "lib/purse"
local player = client.PlayerAvatar.Player
local functions = client.GameData.function_helper
local DIVE, WRECK, CHEST = 4503, 2801, 104
local function isOpen() return functions.IsOpen(functions.GetFunction(DIVE), false, true) end

local function dive()
  features.open(DIVE)
  features.shoot "the question"
  tap "Container_MessageBox/Container_middleCenter/Button_queding"
end

client.Modules.Mgr.MissionManager.Instance:EnterMission(WRECK)
see "This is not open now."
gone "The wreck"

play("lib/hour", 12)
expect(isOpen, "noon")
see "The wreck"
stage "its button"
local chests = purse.owns(CHEST)
for victory = 1, 2 do
  dive()
  entered(WRECK)
  if not player.is_auto_fight_mode then press "Space" end
  run.seeVictory(3)
  run.leave()
  purse.has(CHEST, chests + victory)
end
dive()
see "No entries are left today"

play("lib/hour", 13)
gone "The wreck"
