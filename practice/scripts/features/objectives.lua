-- The client only announces what a map's script counts. Here each open count is a line of the HUD.

ViewClassDef.InformationView = "ModuleMainUI.InformationView"
ViewClassDef2.InformationView = "features/objectives"
InformationView = {}

local IN_THE_CORNER, COUNT = 3, 0
local listen = client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua
local counts, label = {}, nil

local function show()
  if not label or label.isNone then return end
  local lines = {}
  for i, count in ipairs(counts) do
    local what = client.ExtensionUtil.LuaToLanguage(count.content, {})
    lines[i] = ("%s  %d/%d"):format(what, count.killMonsterNum, count.monsterTotalNum)
  end
  label.text = table.concat(lines, "\n")
  label.node.parent:active(#lines > 0)
end

local function dropWhere(fits)
  for i = #counts, 1, -1 do
    if fits(counts[i]) then table.remove(counts, i) end
  end
  show()
end

listen("BattleUIEvents_ShowInfomation", function(arguments)
  local new = arguments[1]
  if new.type ~= IN_THE_CORNER or new.rightUpType ~= COUNT then return end
  client.SpaceNoticeActionManager.Instance:RemoveSystemNotice(new)  -- or a hidden HUD would have it announced again
  dropWhere(function(old) return old.rightUpNoticeId == new.rightUpNoticeId and old.rightUpTargetId == new.rightUpTargetId end)
  if new.killMonsterNum < new.monsterTotalNum then table.insert(counts, new) end
  show()
end)

listen("BattleUIEvents_HideRightUpInfomation", function(arguments)
  dropWhere(function(count) return count.rightUpNoticeId == arguments[1] end)
end)

for _, theEnd in ipairs { "SpaceActionEvents_Complete", "SceneEvents_LEAVE_SCENE" } do
  listen(theEnd, function() dropWhere(function() return true end) end)
end

function InformationView.New(node)
  label = client.KComponentUtil.GetChildComponent(node, "Container_middleCenter/Container_objectives/Label_txtObjectives", "eng.Text")
  show()
  return {}
end
