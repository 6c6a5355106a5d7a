-- For journeys: what the server has seen of a player's walk, and another player who runs.

function on.move(player) player.reports = (player.reports or 0) + 1 end
function on.stop_move_req(player) player.stops = (player.stops or 0) + 1 end

function command.walk(player)
  return { x = player.entity.x, y = player.entity.y, reports = player.reports or 0, stops = player.stops or 0 }
end

-- He runs east at 4 m a second, after a second to be seen, and reports his place twice a second.
function command.runner(player, x, y, metres)
  local runner = spawn("Avatar", player.map, x, y, { name = "Runner", vocation = 1, level = 1, cloth_dress_id = 101,
                                                     cur_hp = 100, max_hp = 100 })
  for step = 2, metres - 2, 2 do
    runner:after(1 + step / 4, function() runner:move(x + step, y) end)
  end
  runner:after(1 + metres / 4, function()
    runner.x = x + metres
    player:call("OnStopMoveResp", runner.id, 1000, math.floor(runner.x * 100), math.floor(y * 100), 45)
  end)
  return runner.id
end
