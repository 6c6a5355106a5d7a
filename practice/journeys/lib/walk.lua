-- Steps for a character in the world:  local walk = play "lib/walk";  walk.to(30, 38)

local walk = { player = client.PlayerAvatar.Player }
expect(function() return walk.player.isInSpace and walk.player.actor end, "the player's model")
wait(0.5)

function walk.distance(entity, x, z) return math.sqrt((entity.position.x - x) ^ 2 + (entity.position.z - z) ^ 2) end

-- `onTheWay` is called in every frame.
function walk.to(x, z, onTheWay)
  local moves, hasEnded = walk.player.moveManager, false
  moves:Move(client.Vec3(x, 0, z), moves.curMoveSpeed, function() hasEnded = true end, false, false, 0)
  expect(function()
    if onTheWay then onTheWay() end
    return hasEnded
  end, "the end of the way")
  assert(walk.distance(walk.player, x, z) < 0.1, "he has stopped at " .. tostring(walk.player.position))
end

return walk
