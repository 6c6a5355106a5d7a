-- For journeys: company of every kind around the player.

local looks = { { 101, 111 }, { 201, 211 }, { 301, 311 } }  -- clothes and weapon by vocation

-- Stands on a ring around him; gives its id. The later ones are stronger.
function command.company(player, kind, number)
  local vocation, angle, radius = number % 3 + 1, number * 2.4, 2 + number % 4 * 0.7
  local values = { cur_hp = 100 + number, max_hp = 100 + number }
  if kind == "Monster" then
    values.monster_id, values.monster_level, values.scale = 101 + number % 2, number, 10
  else
    values.name, values.level, values.vocation = kind .. number, 1, vocation
    values.cloth_dress_id, values.weapon_dress_id = table.unpack(looks[vocation])
  end
  local hero = player.entity
  return spawn(kind, player.map, hero.x + radius * math.sin(angle), hero.y + radius * math.cos(angle), values).id
end

function command.alter(_, id, values) entity(id):set(values) end
