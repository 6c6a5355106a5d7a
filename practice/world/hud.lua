-- For journeys: what the HUD has something to show for.

-- Another player, of another camp.
function command.rival(player, name, dx, dy)
  local hero = player.entity
  return spawn("Avatar", hero.map, hero.x + dx, hero.y + dy, {
    name = name, level = 7, vocation = 2, cloth_dress_id = 201, weapon_dress_id = 211, cur_hp = 800, max_hp = 1000,
    map_camp_id = 1, alliance_id = 1, alliance_name = "Night Watch" }).id
end

-- A drop that takes so many milliseconds to pick up.
function command.slowDrop(player, dx, dy, ms)
  local hero = player.entity
  return spawn("DropItem", hero.map, hero.x + dx, hero.y + dy, { type_id = 7, read_bar_time = ms }).id
end

-- A character wears a title; 0 takes it off.
function command.entitle(player, id, title)
  local titleAttribute = 11031
  player:call("OnSyncAttrs", id, PbAttrsObject { attrs = { { attr_id = titleAttribute, value_int32 = title } } })
end
