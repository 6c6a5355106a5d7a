-- Bosses anger or tire who hunts them: in the ghosts' domain he has to leave then, at home they give him nothing more.

play "lib/fresh"
local player, world = client.PlayerAvatar.Player, client.TessikWorld
local GHOST_DOMAIN, HOME = 1101, 901

local function enter(field)
  client.Modules.Mgr.MissionManager.Instance:EnterMission(field)
  entered(field)
  server.jump(30, 14)
  answered()
end

local function beatNearest()
  local boss = server.nearestMonster()
  server.alter(boss, { cur_hp = 40 })
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
  expect(function() return not world.GetEntity(boss) end, "his end")
end

server.set { level = 40 }
server.bossesComeBackIn(3)
enter(GHOST_DOMAIN)
see "0/100"
for anger = 20, 80, 20 do
  beatNearest()
  see(anger .. "/100")
end
stage "angry"
beatNearest()
see "You have to leave soon"
stage "too angry to stay"
cameHome()

server.set { home_tired = 90 }
enter(HOME)
see "Here now"
local picks = server.picks()
beatNearest()
expect(function() return server.picks() > picks end, "its last prize")
see "No reward"
stage "too tired for more"
