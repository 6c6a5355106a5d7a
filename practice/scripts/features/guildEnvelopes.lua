-- The client leaves the tab of a guild's red envelopes to the scripts. They keep its view, show it on the tab, and ask
-- for what it shows.

local events = client.TessikEngine.Events.EventDispatcher
local ENVELOPES = 4
local VIEW = "Container_lianmengxinxi/Container_lianmenghongbao"

replace("ModuleGuild.RedEnvelopeView.OnCreate", function() end)  -- it would destroy the view

-- While a player sees the envelopes, no chest on the main interface tells him of them.
local function setSeen(isSeen)
  client.PlayerDataManager.Instance.RedEnvelopeData.isOpenRedEnvelopeView = isSeen
  if isSeen then events.TriggerEventByLua("RedEnvelopeEvents_CLOSE_RED_ENVELOPE_BTN", {}) end
end

local show
show = replace("ModuleGuild.GuildInfoPanel.ShowGuildView", function(panel, index)
  show(panel, index)
  local view = client.KComponentUtil.GetChildComponent(panel.node, VIEW, "ModuleGuild.RedEnvelopeView")
  view.node:active(index == ENVELOPES)
  setSeen(index == ENVELOPES)
  if index ~= ENVELOPES then return end
  view:AddEventListener()
  local envelopes = client.Modules.Mgr.RedEnvelopeManager.Instance
  envelopes:RedEnvelopeListReq()
  envelopes:RedEnvelopeMsgReq()
end)

local close
close = replace("ModuleGuild.GuildInfoPanel.OnClose", function(panel)
  close(panel)
  setSeen(false)
end)
