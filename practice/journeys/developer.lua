-- The developers' tools: frame rate and command line, the GM panel, the inspector, the messages, the menu.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local BAR = "Container_liaotianfasong/Container_liaotianshurukuang/"
local function say(text)
  write(BAR .. "Container_inputHint", text)
  tap "Send"
end

-- "@fps" shows the frame rate, and the game beside it still takes taps.
tap "Container_liaotian0"
see "Container_ChatPanel"
tap "ToggleGroup_menu/Toggle_1"
say "@dev 1"
see "DevTools"
say "@fps"
see "FPS:"
stage "frame rate"
tap "Button_suohuianniu"
gone "Container_ChatPanel"

-- Its command line reaches the server.
local function gold() return client.GameData.item_helper.GetMyMoneyCountByItemId(101) end
local before = gold()
write("command", "@item 101 3")
tap "run"
expect(function() return gold() == before + 3 end, "the gift")
local isDone, problem = pcall(function() client.GMManager.GetInstance():ProcessCommand("@readxml2 rubbish") end)
assert(not isDone and tostring(problem):find "takes 1 arguments", tostring(problem))

-- The menu leads to the GM panel.
tap "DevTools"
tap "GM 面板"
see "其它/..."
stage "GM panel"
tap "其它/..."
tap "帧率/..."
tap "当前帧率"
see "当前："
stage "a tool's answer"
tap "返回"
tap "返回"
tap "关闭"

-- The inspector moves the character, and nothing else of him.
client.ObjectExplorer.CreateInstance()
local explorer = client.ObjectExplorer.instance
explorer:AddObject(player.actor)
explorer.enabled = true
stage "explorer"
tap "ACTActor"
tap " Field"
tap " Prop"
local x, y, z, turn = player.position.x, player.position.y, player.position.z, player.actor.localEulerAngles.y
tap "position/Set"
tap "value"
press "LeftControl+A"
press "Backspace"
write("value", ("%.2f,%.2f,%.2f"):format(x + 2, y, z))
stage "inspector"
tap "Set"
expect(function() return math.abs(player.position.x - x - 2) < 0.1 end, "the character's step")
same(math.abs(player.position.z - z) < 0.1, true)
same(player.actor.localEulerAngles.y, turn)
tap "Return"
tap "关闭"
explorer.enabled = false

-- The messages.
client.MsgPanel.instance:AppendMsg("welcome", nil, client.MsgType.Recv)
press "Home"
see "welcome"
stage "messages"
press "Home"
gone "welcome"

-- Hiding the menu gives the taps back to the game.
tap "DevTools"
see "性能视图"
client.DevTools.ToggleDisplay()
gone "DevTools"
tap "Container_liaotian0"
see "Container_ChatPanel"
stage "hidden"
