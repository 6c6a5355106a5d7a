-- His kills lure the leader of the wolves out. Until he is beaten, the way to him neither needs nor takes an entry of the den.

play "lib/fresh"
local den, run, player = play "lib/den", play "lib/run", client.PlayerAvatar.Player
local DEN, TICKET, ENTRIES = 3, 4401, 3
local function ask(action, ...) return server.request("mission_action_req", "ACTION_" .. action, ...) end

local function challenge()
  expect(function() return client.PlayerDataManager.Instance.CopyData.kill_num >= 5 end, "five kills")
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
  tap "Button_bosstiaozhan"
  entered(DEN)
end

local function hunt()
  for i = 1, 8 do server.wolf(i % 3 - 1, 1.5, 1) end  -- some run off
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
end

server.set { level = 5, fight_force = 5000 }
server.stars(DEN, 3)
server.give(TICKET, ENTRIES)
same(ask("MOP_UP_MISSION", DEN, 1), true)

hunt()
challenge()
run.leave()
stage "unbeaten"

hunt()
same(ask("MISSION_TYPE_BUY_TIMES", DEN), true)
challenge()
den.clear()
run.seeVictory(3)
expect(function() return player.main_boss_challege_id == 1 end, "the won challenge")
run.leave()
play("lib/hall").open()
see "1/3"
stage "the entry that he has bought"
