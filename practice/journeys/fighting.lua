-- The hero fights by himself and yields to the keys; in the cave a wolf attacks him, and runs home when he has left.

play "lib/fresh"
local player, world = client.PlayerAvatar.Player, client.TessikWorld

local function apart(a, b) return math.sqrt((a.x - b.x) ^ 2 + (a.z - b.z) ^ 2) end
local function shown(id)
  expect(function() return world.GetEntity(id).actor end, "its model")
  return world.GetEntity(id)
end

expect(function() return player.actor end, "his model")
local wolf = shown(server.wolf(-1, 2, 5000))
press "Space"
expect(function() return player.is_auto_fight_mode end, "the automatic mode")
expect(function() return player.lock_target_id ~= 0 end, "a target")
player.lock_target_id = wolf.id
for slot = 4, 1, -1 do
  local skill = player.skillManager:GetSkillIDByPos(slot)
  expect(function() return player.skillManager:IsInCD(skill) end, "the skill of slot " .. slot)
end
expect(function() return wolf.cur_hp < 5000 end, "its wounds")
stage "fights by himself"

local start = player.position
press("S", 2)
same(apart(player.position, start) > 3, true)
wait(0.1)
player.lock_target_id = wolf.id  -- by now another may stand nearer
local left = wolf.cur_hp
expect(function() return wolf.cur_hp < left - 60 end, "his return to the fight")
stage "goes on"
server.remove(wolf.id)

-- On his way to the next one somebody stands exactly before him.
local someone = server.rival("Morwen", 0, -2)
local farWolf = shown(server.wolf(0, -10, 5000))
player.lock_target_id = farWolf.id
expect(function() return farWolf.cur_hp < 5000 end, "his way round her")
server.remove(someone)
press "Space"
expect(function() return not player.is_auto_fight_mode end, "the free mode")

-- Who wants to fight everybody strikes other players, too.
tap "Peace"
tap "Container_qiehuanmoshi/Container_quanti"
see "Everybody is a target now"
local rival = shown(server.rival("Morwen", -1, -2))
player.lock_target_id = rival.id
local unhurt = rival.cur_hp
press "Space"
expect(function() return rival.cur_hp < unhurt end, "a rival's wounds")
stage "against everybody"

-- In peace he leaves his rival alone, and goes on with the wolves.
tap "All"
tap "Container_qiehuanmoshi/Container_heping"
expect(function() return player.lock_target_id ~= rival.id and player.lock_target_id ~= 0 end, "another target")
press "Space"
server.remove(rival.id)

server.travel(2, 16, 8)
expect(function() return not player.skillManager.inServerMode and player.actor and player.isInSpace end, "the cave")
wait(1)
local home = client.Vec3(player.position.x, player.position.y, player.position.z + 2.5)
local guard = shown(world.CreateEntity("Dummy", function(entity)
  entity.monster_id = 110
  entity:SetPosition(home)
end).id)
local health = player.cur_hp
expect(function() return guard.entityAI.blackBoard.enemyId == player.id end, "its attention")
expect(function() return player.cur_hp < health end, "its bite")
stage "attacked"

player:Teleport(client.Vec3(home.x, home.y, home.z + 5))
expect(function() return apart(guard.position, home) > 1.2 end, "its chase")
player:Teleport(client.Vec3(home.x - 5, home.y, home.z - 7))  -- beyond its sight from wherever it is by now
expect(function() return guard.entityAI.blackBoard.inForceBackState end, "its giving up")
expect(function() return apart(guard.position, home) <= 1 end, "its way home")
stage "home again"
