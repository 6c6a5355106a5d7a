-- By itself the HUD reads the player's coordinates only when it is shown and when a map begins to load.

local coordinates = {}

local function refresh()
  local panels, hud = client.PanelManager.Instance, client.PanelName.MainUIField
  if client.PlayerAvatar.Player and panels:IsPanelShowing(hud) then panels:GetPanel(hud):RefreshAvatarPostion() end
end

function coordinates.follow() client.GameLoader.Utils.Timer.FrameTimerHeap.AddTimer(0, 250, refresh) end

return coordinates
