-- For the benchmark of the whole frame: a battle around the player, in which everybody runs about and strikes.

local function fight(fighter, centre, skill)
  fighter:set { cur_hp = 1000000, max_hp = 1000000 }
  local function wander() fighter:move(centre.x + math.random() * 24 - 12, centre.y + math.random() * 24 - 12) end
  wander()
  fighter:after(math.random() * 3, function()
    fighter:every(3, function()
      wander()
      fighter:after(2, function() castSkill(fighter, skill, foesAround(fighter, fighter, 5)[1]) end)
    end)
  end)
end

function command.battle(player, avatars, monsters)
  math.randomseed(1)
  local centre = { x = player.entity.x, y = player.entity.y }
  player.entity:set { cur_hp = 1000000, max_hp = 1000000 }
  for i = 1, avatars do fight(entity(command.company(player, "Avatar", i)), centre, 101) end
  for _ = 1, monsters do fight(entity(command.wolf(player, 0, 0, 1)), centre, 202) end
end
