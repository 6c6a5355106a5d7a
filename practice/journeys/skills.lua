-- A player fights: first where the server decides, then in the cave, where his client computes it all.

play "lib/fresh"
local player, world = client.PlayerAvatar.Player, client.TessikWorld
local skills = player.skillManager
local bar = CSharpCallLuaUtils.GetInstance().slots
local strike, dash, bolt, poison = 1, 2, 3, 4

local function cast(slot)
  expect(function() return skills:CanDo(skills:GetSkillIDByPos(slot)) == 0 end, "the end of the cool-down")
  client.PlayerCommandManager.Instance:PlaySkill(slot, 0)
end
local function apart(a, b) return math.sqrt((a.position.x - b.position.x) ^ 2 + (a.position.z - b.position.z) ^ 2) end
local function shown(id)
  expect(function() return world.GetEntity(id).actor end, "its model")
  return world.GetEntity(id)
end

expect(function() return player.actor and bar[strike].skill == 101 end, "the skill bar")
client.Common.States.SkillButtonState.CurrentSkillPosition = strike
same(client.Common.States.SkillButtonState.CurrentSkillId, 101)
client.Common.States.SkillButtonState.Reset()
local wolf = shown(server.wolf(-2, -1, 200))
player.skillLockManager:OnTouchEntity(wolf.id)
expect(function() return player.manualLockId == wolf.id end, "the lock")

local numbers = {}
replace("PerformaceManager.CreateDamageNumber", function(_, _, number) table.insert(numbers, number) end)

local before = apart(player, wolf)
cast(strike)
expect(function() return wolf.cur_hp == 180 end, "the hit")
same(numbers[1], -20)
same(bar[strike].coolDown > 900, true)
expect(function() return apart(player, wolf) > before + 1.2 end, "the knock-back")
stage "struck"

server.block(104, 60)
expect(function() return skills:CanDo(104) == 0 end, "the end of the common cool-down")
same(skills:PlaySkillByPos(poison, 0), 104)
same(skills:GetCurCommonCdSkillId(), 104)
expect(function() return skills:GetCurCommonCdSkillId() == 0 end, "the refusal")
same(skills:CanDo(104), 0)
stage "refused"

-- On a slow line a second one may arrive together with it.
server.attack(wolf.id, 202)
local POUNCE = 48 -- less what his defence takes of it
expect(function()
  local lost = player.max_hp - player.cur_hp
  return lost > 0 and lost % POUNCE == 0
end, "the pounce")
server.attack(wolf.id, 202)
wait(0.2)
stage "in the red circle"
press("A", 0.7)
wait(1.5)
if not isSlow() then same(player.cur_hp, player.max_hp - POUNCE) end  -- else he may see the circle too late

client.ExtensionUtil.Show(client.PanelName.ActiveSkill, nil)
tap "Dash"
see "Rushes at the target."
see "4 s"
stage "active skills"
tap "Button_gunbi"
client.ExtensionUtil.Show(client.PanelName.PassiveSkill, nil)
see "Blows hurt less."
see "From level 10"
stage "passive skills"
tap "Button_gunbi"

server.travel(2, 16, 8)
expect(function() return not skills.inServerMode and player.actor and player.isInSpace end, "the cave")
wait(1)

local function dummy(dx, dz, hp)
  local made = shown(world.CreateEntity("Dummy", function(entity)
    entity.monster_id = 108
    entity:SetPosition(client.Vec3(player.position.x + dx, player.position.y, player.position.z + dz))
  end).id)
  made.max_hp, made.cur_hp = hp, hp
  return made
end
local function kills(slot, victim, how)
  local id = victim.id
  expect(function()  -- he may have chosen the other one by himself, and changes his mind once a second
    player.lock_target_id = id
    return player.lock_target_id == id
  end, "the target")
  cast(slot)
  expect(function() return not world.GetEntity(id) or victim:IsDeath() end, "the death by " .. how)
  stage("killed by " .. how)
end

local near, behind = dummy(0, 2, 15), dummy(0, -2.5, 15)
kills(strike, near, "sector")
same(behind.cur_hp, 15)
kills(strike, behind, "the next strike")

local far, start = dummy(0, 7, 25), player.position.z
kills(dash, far, "dash")
same(player.position.z > start + 4, true)
same(player.cur_ep < 10000, true)
kills(bolt, dummy(0, -6, 15), "bullet")
kills(poison, dummy(0, -4, 30), "poison")
