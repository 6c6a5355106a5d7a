-- What the client asks of its scripts at the start, and the game that they make of it.

PanelClassDef, ViewClassDef, UIPanelClassDef = {}, {}, {}
luaBTNode = { allNodes = {} }

require "config"
require "dramas"
require "hud"
require "items"
require "objectives"
require "runner"
require "nextFunction"
require "skillBar"
require "speech"
require "things"
require "towerButton"
local entities = require "entities"

LuaEntityMgr = { New = function() return entities end }

Main = {}

function Main.RegisterPanel()
  local modules = client.ModuleManager.GetInstance()
  modules:RegisterModule("Samples")
  local practice = modules:RegisterModuleByLua("Practice", "practice", client.ModuleType.Permanent)
  local function register(id, name, mainUI, layer)
    client.PanelManager.Instance:RegisterLuaPanel(practice, id, "Container_" .. name, layer or client.TessikUILayer.LayerUIPanel,
                                                  "Practice." .. name, client.BlurPanelType.Hide, client.TabType.None,
                                                  client.SceneChangedPanelType.NotClose, mainUI)
  end
  register(9000, "Notes", client.HideMainUI.Not_Hide)
  register(client.PanelName.BroRunBattlePanel, "RunnerPanel", client.HideMainUI.Hide)
  register(client.PanelName.ChallengeTowerBattle, "TowerBattle", client.HideMainUI.Not_Hide, client.TessikUILayer.LayerUIMain)
end

-- On a new device the login panel suggests an account, so that one tap is enough.
function Main.Start()
  local settings = client.LocalSetting.settingData
  if settings.UserAccount == "" then
    settings.UserAccount = client.SystemConfig.DefaultAccount
    client.LocalSetting.Save()
  end
end
