-- What the client asks of its scripts at the start, and the game that they make of it.

PanelClassDef, ViewClassDef, UIPanelClassDef = {}, {}, {}
luaBTNode = { allNodes = {} }

require "config"
require "items"
require "skillBar"
local journey = require "journey"

Update = journey.update
LuaEntityMgr = { New = function() return journey.entities end }

Main = {}

function Main.RegisterPanel()
  client.ModuleManager.GetInstance():RegisterModuleByLua("Practice", "practice", 2)
end

function Main.Start()
  journey.begin()
end
