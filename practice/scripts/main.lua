-- What the client asks of its scripts at the start, and the game that they make of it. Each file in features/ is run, and
-- needs no line here.

PanelClassDef, ViewClassDef, ViewClassDef2, UIPanelClassDef = {}, {}, {}, {}
luaBTNode = { allNodes = {} }

require "config"
local attempt = require "attempt"
for _, module in ipairs(require "modules") do
  if module:find("^features/") then attempt(module) end
end
local coordinates, entities = require "coordinates", require "entities"

LuaEntityMgr = { New = function() return entities end }

Main = {}

function Main.RegisterPanel()
  local modules = client.ModuleManager.GetInstance()
  modules:RegisterModule("Samples")
  local practice = modules:RegisterModuleByLua("Practice", "practice", client.ModuleType.Permanent)
  local layers, onNewMap, mainUI = client.TessikUILayer, client.SceneChangedPanelType, client.HideMainUI
  local function register(id, name, layer, closing, hiding)
    client.PanelManager.Instance:RegisterLuaPanel(practice, id, "Container_" .. name, layer, "Practice." .. name,
                                                  client.BlurPanelType.Hide, client.TabType.None, closing, hiding)
  end
  register(9000, "Notes", layers.LayerUIPanel, onNewMap.NotClose, mainUI.Not_Hide)
  register(client.PanelName.BroRunBattlePanel, "RunnerPanel", layers.LayerUIPanel, onNewMap.EnterClose, mainUI.Hide)
  register(client.PanelName.ChallengeTowerBattle, "TowerBattle", layers.LayerUIMain, onNewMap.EnterClose, mainUI.Not_Hide)
  -- A thing that somebody shows in the chat looks like any other.
  client.PanelManager.Instance:RegisterPanel(practice, client.PanelName.ItemShareToolTips, "Container_ItemToolTips",
                                             layers.LayerUIToolTip, "ModuleCommonUI.ItemToolTipsPanel",
                                             client.BlurPanelType.Hide, client.TabType.None, onNewMap.NotClose, mainUI.Not_Hide)
end

function Main.Start()
  coordinates.follow()
  -- On a new device the login panel suggests an account, so that one tap is enough.
  local settings = client.LocalSetting.settingData
  if settings.UserAccount == "" then
    settings.UserAccount = client.SystemConfig.DefaultAccount
    client.LocalSetting.Save()
  end
end
