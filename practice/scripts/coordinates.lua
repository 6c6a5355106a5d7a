-- By itself the HUD reads the player's coordinates only when it is shown and when a map begins to load.

local coordinates = {}
local shownX, shownZ

local function refresh()
  local player, panels, hud = client.PlayerAvatar.Player, client.PanelManager.Instance, client.PanelName.MainUIField
  if not player or not panels:IsPanelShowing(hud) then return end
  local place = player.position
  if place.x == shownX and place.z == shownZ then return end
  shownX, shownZ = place.x, place.z
  panels:GetPanel(hud):RefreshAvatarPostion()
end

function coordinates.follow() client.GameLoader.Utils.Timer.FrameTimerHeap.AddTimer(0, 250, refresh) end

return coordinates
