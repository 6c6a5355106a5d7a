-- What creatures say is the scripts' business. Here it is a line in the middle of the screen.

-- Texts of the language table, by monster and by occasion: 1 its first thought, 3 and 4 wounded, 5 in a fight.
local lines = {
  [111] = { [1] = 6137, [5] = 6137 },
  [112] = { [1] = 6138, [3] = 6139, [4] = 6139, [5] = 6138 },
}

local function show(line)
  local notice = client.SystemNoticeDisplayData()
  notice.type = 1
  notice.priority, notice.is_preemption = 1, 1  -- after the map's own notices, in place of the lines that wait
  notice.content, notice.time = line, 2500
  client.SpaceNoticeActionManager.Instance:AddSystemNotice(notice)
end

replace("EntityCreature.GetRandomSpeechID", function(creature, occasion)
  local own = creature:IsMonster() and lines[creature.monster_id]
  return own and own[occasion] or -1
end)

replace("EntityCreature.PlayBubble", function(_, line) show(line) end)

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("CGEvent_SHOW_CG_SPEECH", function(arguments)
  show(arguments[2])
end)

-- What is still unsaid when the fight is over stays so.
local function hush()
  local panel = client.PanelManager.Instance:GetPanel(client.PanelName.BattleElement)
  if not panel then return end
  local path = "Container_battleElement/Container_notice/Container_middleCenter/Container_jineng"
  local view = client.KComponentUtil.GetChildComponent(panel.node, path, "ModuleMainUI.RedWarningView")
  for _, own in pairs(lines) do
    for _, line in pairs(own) do view:RemoveNotice(line) end
  end
end

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("SpaceActionEvents_Complete", hush)
