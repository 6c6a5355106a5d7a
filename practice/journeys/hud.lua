-- A player plays with nothing but the screen: he walks by the stick, taps a wolf, and strikes it by a button.

play "lib/fresh"
local player, world = client.PlayerAvatar.Player, client.TessikWorld
local bars, numbers = client.CreatureInfoManager.Instance, client.DamageManager.Instance

local function shown(id)
  expect(function() return world.GetEntity(id).actor end, "its model")
  wait(0.5)
  return world.GetEntity(id)
end
local function onScreen(creature)
  local at = creature.position
  return client.CameraManager.Instance.Camera:toScreen(client.Vec3(at.x, at.y + 0.4, at.z))
end

expect(function() return player.actor and bars:Has(player.id) end, "his name above his head")
see "Lv. 1"
see "900/900"
see "ms"
wait(1)
stage "in the world"

local start, feet = player.position.x, onScreen(player)
drag({ x = feet.x, y = feet.y * 0.6 }, 60, 0, 0.5)
same(player.position.x > start + 1, true)
gone "Image_ControlStick"
wait(0.5)

local wolf = shown(server.wolf(-2, -1, 200))
tap(onScreen(wolf))
expect(function() return player.lock_target_id == wolf.id and bars:Has(wolf.id) end, "the bar of the target")
tap "Container_jinengda0"
expect(function() return wolf.cur_hp == 180 and #numbers._damageList > 0 end, "the number of the hit")
same(numbers._damageList[1].damageInt, -20)
see "COMBO"
wait(0.2)
stage "wolf struck"
expect(function() return #numbers._damageList == 0 end, "the end of its flight")
gone "COMBO"
server.remove(wolf.id)
expect(function() return not bars:Has(wolf.id) end, "the end of its bar")

local boss = shown(server.boss(-2, 1, 150))
tap(onScreen(boss))
see "10X"
tap "Container_jinengda0"
see "9X"
server.set { cur_hp = 150 }
see "ScaleImage_littlehp"
stage "boss struck"
server.remove(boss.id)
gone "9X"
server.set { cur_hp = 900 }
gone "ScaleImage_littlehp"

server.buff(104)
expect(function() return #player.bufferManager.showBufferSubjectList == 1 end, "the poison")
tap "Container_main/Container_buff"
see "Poisoned"
stage "buffs"
tap { x = feet.x, y = feet.y * 0.6 }
gone "Container_BuffPanel"

server.travel(2, 16, 8)
tap "Leave"
see "Do you want to leave"
stage "in the cave"
tap "Stay"
