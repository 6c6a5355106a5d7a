-- Monsters that can be tapped: the small ones of a field can't.

local function beside(kind, scale)
  return function(player, dx, dy, hp)
    local hero = player.entity
    return spawn("Monster", hero.map, hero.x + dx, hero.y + dy,
                 { monster_id = kind, cur_hp = hp, max_hp = hp, scale = scale, camp_pve_type = 2 }).id
  end
end

command.bigWolf = beside(108, 12)
command.boss = beside(109, 16)
