-- What the client asks of its scripts at the start, and the game that they make of it.

PanelClassDef, ViewClassDef, UIPanelClassDef = {}, {}, {}
luaBTNode = { allNodes = {} }

require "config"
require "items"
require "skillBar"
local entities = require "entities"

LuaEntityMgr = { New = function() return entities end }

Main = {}

function Main.RegisterPanel()
  client.ModuleManager.GetInstance():RegisterModuleByLua("Practice", "practice", 2)
end

function Main.Start()
  client.LoginManager.Instance:Login()
end
