-- The list of servers begins with the recent ones. Who hasn't played on any yet sees the recommended ones first.

local RECOMMENDED, RECENT = 0, 1

local show
show = replace("ModuleLogin.SelectServerPanel.OnShow", function(panel, data)
  local recent = client.ServerListManager.GetHistoryLoginServersByRegionId(panel:GetSelectedRegionId())
  if panel._curIndex == RECENT and #recent == 0 then panel._curIndex = RECOMMENDED end
  show(panel, data)
end)
