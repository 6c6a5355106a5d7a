-- A player locks a monster, is warned of its blows, is stunned, and is turned into a wolf and back.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local can = client.CharacterAction

local function anyMonster()
  for _, monster in pairs(client.TessikWorld.MonsterEntities) do
    if monster.actor then return monster end
  end
end
expect(function() return player.actor end, "his model")
expect(anyMonster, "a monster with its model")
local wolf = anyMonster()
local wolfId = wolf.id

play("lib/hud").lock(wolf)
expect(function() return player.manualLockId == wolfId end, "the server's consent")
same(server.locked(), wolfId)
same(wolf.bufferManager:ContainsBuffer(4943), true)
wait(0.5)
stage "monster locked"

local judge = client.Matrix4x4.TRS(wolf.position, wolf.actor.rotation, client.Vec3(1, 1, 1))
local warn = client.EarlyWarning.DrawEarlyWarningByRangeType
warn(judge, client.TargetRangeType.CircleRange, { 200 }, 2, true)
warn(judge, client.TargetRangeType.SectorRange, { 400, 70 }, { 250, 0, 0 }, 2, false)
warn(judge, client.TargetRangeType.ForwardRectangleRange, { 400, 150 }, { -250, 0, 180 }, 2, true)
wait(1.2)
stage "warnings on the ground"

server.buff(106)
expect(function() return not player.stateManager:CanDO(can.ACTIVE_MOVE_ABLE) end, "the stun")
same(player.bufferManager.showBufferSubjectList[1].bufferID, 106)
see "Stunned"
stage "stunned"
expect(function() return player.stateManager:CanDO(can.ACTIVE_MOVE_ABLE) end, "its end")
gone "Stunned"

server.buff(107)
expect(function() return not player.actor.visible end, "the other shape")
wait(0.5)
stage "transformed"
expect(function() return player.actor.visible end, "his own shape")
stage "transformed back"

server.remove(wolfId)
expect(function() return player.manualLockId == 0 end, "the end of the lock")
same(server.locked(), 0)

-- Another player's box opens on his screen only.
local BOX = 552
local anna = server.company("Avatar", 3)
expect(function() return client.TessikWorld.GetEntity(anna).actor end, "her model")
server.buffOf(anna, BOX)
expect(function() return client.TessikWorld.GetEntity(anna).bufferManager:ContainsBuffer(BOX) end, "her buff")
wait(1)
same(client.PanelManager.Instance:IsPanelShowing(client.PanelName.FunctionBox), false)
