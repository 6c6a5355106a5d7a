-- What was said in one team isn't for the next one: neither what still waits to be read, nor what the chat window shows.

local chat, TEAM = client.Modules.Mgr.ChatManager, client.public_config.CHANNEL_ID_TEAM

local function emptyWindow()
  local window = client.PanelManager.Instance:GetPanel(client.PanelName.Chat)
  for _, view in ipairs(window and window.node:below("ChatChannelView", true) or {}) do
    local rows = view.node:below("KList", true)[1]  -- none before he has looked at the channel
    if view.Channel == TEAM and rows then rows:RemoveAll() end
  end
end

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua(client.Modules.Events.TeamEvents.ON_TEAM_ID_CHANGE, function()
  chat.Instance:OnTeamIdChanged()
  emptyWindow()
end)
