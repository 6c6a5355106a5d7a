-- Where the client runs the fight, the panel after a death names nobody but other players. Here it says who was stronger,
-- as the server does elsewhere.

local function nameOf(killer)
  return killer.monster_id and client.GameData.monster_helper.GetMonsterName(killer.monster_id) or killer.name
end

local verdict

local onDeath
onDeath = replace("ReliveManager.OnPlayerDeath", function(revivals, killerId)
  local killer = client.TessikWorld.GetEntity(killerId)
  verdict = killer and nameOf(killer) .. " was stronger."
  onDeath(revivals, killerId)
  verdict = nil
end)

local show
show = replace("ReliveManager.OnShowRelivePanel", function(revivals, wait, left, killer, cost, extraWait)
  show(revivals, wait, left, verdict or killer, cost, extraWait)
end)
