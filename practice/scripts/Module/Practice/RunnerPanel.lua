-- Score and buttons of the runner (runner.lua). The scene opens it on the runner's map; elsewhere it leads there.

local parts = client.KComponentUtil
local missions = client.Modules.Mgr.MissionManager
local TRACK = 73
local GO = { away = "To the track", ready = "Run", running = "Jump" }
local NEWS = { away = "Run for gold, and mind the hurdles", ready = "Drag to steer", won = "You made it!", lost = "Out of breath" }

-- Nothing else leads off the track: whoever closes the panel leaves, by the back key, too. It closes by itself when the
-- map or the character changes.
local function leaveTrack()
  local player, scenes = client.PlayerAvatar.Player, client.GameSceneManager.GetInstance()
  local isThere = player and player.isInSpace and scenes:IsBroRunScene() and not scenes.inLoading
  if isThere then missions.Instance:RequestQuitMission() end
end

RunnerPanel = {}

function RunnerPanel.Create(node)
  local score = parts.GetChildComponent(node, "Container_score/Label_txtScore", "eng.Text")
  local news = parts.GetChildComponent(node, "Label_txtNews", "eng.Text")
  local go = parts.GetChildComponent(node, "Button_go", "KButton")
  local leave = parts.GetChildComponent(node, "Button_leave", "KButton")

  function Runner.onChange()
    score.text = ("Coins %d    Lives %d"):format(Runner.coins, Runner.lives)
    news.text = NEWS[Runner.state] or ""
    score.node.parent:active(Runner.state ~= "away")
    go.Label.text = GO[Runner.state] or ""
    go.node:active(GO[Runner.state] ~= nil)
  end

  go.clicked:add(function()
    if Runner.state == "away" then missions.Instance:RequsetEnterMission(TRACK, false) else Runner.go() end
  end)
  leave.clicked:add(function() client.ExtensionUtil.Close(client.PanelName.BroRunBattlePanel) end)
  return { S_OnShow = Runner.onChange, S_OnClose = leaveTrack }
end
