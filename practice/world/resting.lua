-- Who neither strikes nor is struck for a while rests, and his wounds close. Where his client runs the fight the server
-- knows neither blows nor wounds.

local pause, step, share = 10, 1, 0.1  -- seconds, seconds, and of his health at each step

local function rest(hero)
  hero.recovery = hero:every(step, function(timer)
    if hero.cur_hp == 0 or hero.cur_hp >= hero.max_hp then return timer:stop() end
    hero.cur_hp = math.min(hero.cur_hp + math.ceil(share * hero.max_hp), hero.max_hp)
  end)
end

function on.struck(attacker, victim)
  for _, hero in ipairs { attacker, victim } do
    if hero.player then
      if hero.recovery then hero.recovery:stop() end
      hero.recovery = hero:after(pause, function() rest(hero) end)
    end
  end
end

-- Also who has left the game with them.
function on.play(player)
  local hero = player.entity
  if hero.cur_hp < hero.max_hp then rest(hero) end
end
