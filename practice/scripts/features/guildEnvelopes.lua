-- The client leaves the tab of a guild's red envelopes to the scripts. They keep its view, show it on the tab, and ask
-- for what it shows.

local ENVELOPES = 4
local VIEW = "Container_lianmengxinxi/Container_lianmenghongbao"

replace("ModuleGuild.RedEnvelopeView.OnCreate", function() end)  -- it would destroy the view

local show
show = replace("ModuleGuild.GuildInfoPanel.ShowGuildView", function(panel, index)
  show(panel, index)
  local view = client.KComponentUtil.GetChildComponent(panel.node, VIEW, "ModuleGuild.RedEnvelopeView")
  view.node:active(index == ENVELOPES)
  if index ~= ENVELOPES then return end
  view:AddEventListener()
  local envelopes = client.Modules.Mgr.RedEnvelopeManager.Instance
  envelopes:RedEnvelopeListReq()
  envelopes:RedEnvelopeMsgReq()
end)
