-- Score and buttons of the runner (runner.lua). The scene opens it on the runner's map.

local parts = client.KComponentUtil
local NEWS = { ready = "Drag to steer", won = "You made it!", lost = "Out of breath" }

RunnerPanel = {}

function RunnerPanel.Create(node)
  local score = parts.GetChildComponent(node, "Container_score/Label_txtScore", "eng.Text")
  local news = parts.GetChildComponent(node, "Label_txtNews", "eng.Text")
  local go = parts.GetChildComponent(node, "Button_go", "KButton")
  local leave = parts.GetChildComponent(node, "Button_leave", "KButton")

  function Runner.onChange()
    score.text = ("Coins %d    Lives %d"):format(Runner.coins, Runner.lives)
    news.text = NEWS[Runner.state] or ""
    go.Label.text = Runner.state == "ready" and "Run" or "Jump"
    go.node:active(Runner.state == "ready" or Runner.state == "running")
  end

  go.clicked:add(Runner.go)
  leave.clicked:add(function()
    client.ExtensionUtil.Close(client.PanelName.BroRunBattlePanel)
    if Runner.state ~= "away" then client.Modules.Mgr.MissionManager.Instance:RequestQuitMission() end
  end)
  return { S_OnShow = Runner.onChange }
end
