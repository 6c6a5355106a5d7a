-- Steps of a hero on the meadow who plays with nothing but the screen:  local hud = play "lib/hud";  hud.strikeWolf()

local hud = {}
local player, world = client.PlayerAvatar.Player, client.TessikWorld
local bars, numbers = client.CreatureInfoManager.Instance, client.DamageManager.Instance

local function shown(id)
  expect(function() return world.GetEntity(id).actor end, "its model")
  wait(0.5)
  return world.GetEntity(id)
end

function hud.onScreen(at) return client.CameraManager.Instance.Camera:toScreen(client.Vec3(at.x, at.y + 0.4, at.z)) end

-- A place on the screen where nothing but the ground is.
function hud.ground()
  local feet = hud.onScreen(player.position)
  return { x = feet.x, y = feet.y - 130 }
end

function hud.lock(creature)
  tap(hud.onScreen(creature.position))
  expect(function() return player.lock_target_id == creature.id end, "the lock on the tapped one")
end

function hud.walkByStick()
  local start = player.position.x
  drag(hud.ground(), 60, 0, 0.5)
  same(player.position.x > start + 1, true)
  gone "Image_ControlStick"
  answered()  -- the server knows where he stands
end

-- He taps a monster and strikes it: its bar drains, a number flies and the combo counts.
function hud.strike(monster)
  hud.lock(monster)
  local path = "MonsterHp_" .. monster.id
  see(path)
  local panel = client.PanelManager.Instance:GetPanel(client.PanelName.BattleElement)
  local bar = client.KComponentUtil.GetChildComponent(panel.node, "Container_hud/" .. path .. "/ProgressBar_hp", "KProgressBar")
  local before = monster.cur_hp
  tap "Container_jinengda0"
  expect(function() return monster.cur_hp < before and #numbers._damageList > 0 end, "the number of the hit")
  same(numbers._damageList[1].damageInt, monster.cur_hp - before)
  expect(function() return math.abs(bar.Value - monster.cur_hp / monster.max_hp) < 0.001 end, "the drained bar")
  see "COMBO"
  wait(0.2)
  stage "monster struck"
  expect(function() return #numbers._damageList == 0 end, "the end of its flight")
  gone "COMBO"
end

function hud.strikeWolf()
  local wolf = shown(server.wolf(-2, -1, 200))
  local id = wolf.id
  hud.strike(wolf)
  see "Wolf(3)"
  server.remove(id)
  expect(function() return not bars:Has(id) end, "the end of its bar")
end

function hud.strikeBoss()
  local boss = shown(server.boss(-2, 1, 150))
  hud.lock(boss)
  see "10X"
  tap "Container_jinengda0"
  see "9X"
  stage "boss struck"
  local id = boss.id
  tap "Switch"
  expect(function() return player.lock_target_id ~= id and player.lock_target_id ~= 0 end, "the next enemy")
  gone "9X"
  server.remove(id)
end

function hud.bleed()
  server.set { cur_hp = player.max_hp // 6 }
  see "ScaleImage_littlehp"
  stage "low health"
  server.set { cur_hp = player.max_hp }
  gone "ScaleImage_littlehp"
end

function hud.readBuffs()
  server.buff(104)
  expect(function() return #player.bufferManager.showBufferSubjectList > 0 end, "the poison")
  tap "Container_main/Container_buff"
  see "Poisoned"
  see "0 min"
  stage "buffs"
  tap(hud.ground())
  gone "Container_BuffPanel"
  server.unbuff(104)
end

-- Another player comes by, with a guild and a title. Tapped, he shows his health at the top of the screen.
function hud.meetRival()
  local rival = shown(server.rival("Morwen", -1, -2))
  server.entitle(rival.id, 1)
  see "[Night Watch]"
  see "Newcomer"
  hud.lock(rival)
  see "800/1000"
  server.alter(rival.id, { cur_hp = 500 })
  see "500/1000"
  stage "another player"
  server.entitle(rival.id, 0)
  gone "Newcomer"
  server.remove(rival.id)
  gone "Morwen"
end

-- A drop that takes time: a step breaks the pick-up off, and patience ends it.
function hud.pickUpSlowly()
  local picks, id = server.picks(), server.slowDrop(0.3, 0, 5000)
  local function tapTwice()
    expect(function() return world.GetEntity(id):IsLoaded() end, "the drop's model")
    for _ = 1, 2 do  -- the first tap chooses it
      wait(0.5)
      if not player.is_in_read_bar then tap(hud.onScreen(world.GetEntity(id).position)) end
    end
    see "Picking up"
  end
  tapTwice()
  drag(hud.ground(), 20, 0)
  gone "Picking up"
  same(player.is_in_read_bar, false)
  same(server.picks(), picks)
  answered()  -- the drop is free again
  tapTwice()
  wait(0.7)
  stage "picking up"
  expect(function() return not world.HasEntity(id) end, "the drop's flight")
  gone "Picking up"
  same(server.picks(), picks + 1)
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE  -- after a walk to a drop he fights by himself
end

return hud
