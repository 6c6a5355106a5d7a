-- With another web configuration there is no stick: the hero walks to where the ground is tapped.

server.serve("/cfg.xml", [[<root>
  <parent>{web}/common.xml</parent><serverlist>{web}/serverlist.xml</serverlist>
  <UseControlClickView>1</UseControlClickView><openbox>1</openbox>
</root>]])
play "lib/fresh"
local hud, walk = play "lib/hud", play "lib/walk"
local player, stick = walk.player, client.Common.States.ControlStickState

local function tapGround(x, z)
  local at = client.CameraManager.Instance.Camera:toScreen(client.Vec3(x, player.position.y, z))
  tap(at)
  expect(function() return stick.IsUIStickControlled end, "his start")
end
local function arrivesAt(x, z)
  expect(function() return not stick.IsUIStickControlled end, "his arrival")
  assert(walk.distance(player, x, z) < 0.5, "he has stopped at " .. tostring(player.position))
  wait(1)
end

local x, z = player.position.x, player.position.z
tapGround(x - 2, z - 2)
stage "on his way"
arrivesAt(x - 2, z - 2)

-- A second tap turns him round.
tapGround(x - 4, z)
tapGround(x - 1, z - 4)
stage "turned round"
arrivesAt(x - 1, z - 4)

-- A tap on a monster is none on the ground.
local id = server.wolf(-2, 0, 50)
expect(function() return client.TessikWorld.GetEntity(id).actor end, "its model")
wait(0.5)
hud.lock(client.TessikWorld.GetEntity(id))
arrivesAt(x - 1, z - 4)

-- What is tapped while he is stunned is no way for the next character.
server.buff(106)
expect(function() return not player.stateManager:CanDO(client.CharacterAction.ACTIVE_MOVE_ABLE) end, "the stun")
tap(client.CameraManager.Instance.Camera:toScreen(client.Vec3(x - 1, player.position.y, z - 7)))
server.change "Second"
local function standsWhereHeCame()
  local other = client.PlayerAvatar.Player
  return other.name == "Second" and other.actor and walk.distance(other, 20.5, 31.25) < 1
end
expect(standsWhereHeCame, "the next character")
wait(2)
assert(standsWhereHeCame(), "he walks")
