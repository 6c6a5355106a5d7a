-- One player strikes the other down. She can return at once, or after a new login, and finds the words there that were
-- meant for her while she was away.

play "lib/fresh"
local player, world = client.PlayerAvatar.Player, client.TessikWorld
-- A client that has just started passes over the first jumps.
expect(function() server.jump(18, 31.25) return player.position.x < 19 end, "his place")
meet "both are on the meadow"
server.befriend("Eve", 5)

tap "Peace"
tap "Container_qiehuanmoshi/Container_quanti"
see "Everybody is a target now"
local function eve()
  for id, entity in pairs(client.TessikEngine.Mgrs.EntityMgr.Instance:GetAvatarEntitys()) do
    if entity.name == "Eve" and entity.actor then return entity end
  end
end
local function strikeDown()
  player.lock_target_id = expect(eve, "Eve beside him").id
  expect(function()
    client.PlayerCommandManager.Instance:PlaySkill(1, 0)
    return eve().cur_hp == 0
  end, "her death")
end

strikeDown()
stage "she has fallen"
-- The strikes that still wait for their turn would hit her when she has returned.
local actions = client.PlayerActionManager.GetInstance()
actions:ClearSkillActionQueue()
actions:StopAllActions()
answered()
meet "his sword rests"
meet "she is back at the entrance"
expect(function() return eve().cur_hp == eve().max_hp end, "her revival")
meet "she stands here again"
strikeDown()
expect(function() return not eve() end, "her farewell")
local PRIVATE, friend = 15, client.PlayerDataManager.Instance.FriendData.myFriendList[1]
client.Modules.Mgr.ChatManager.Instance:RequestSendTextToPlayer(PRIVATE, "No hard feelings?", friend, 1, "", "")
meet "she has heard of all"
expect(function() return eve() and eve().cur_hp == eve().max_hp end, "her second revival")
