local rows = {}
for type = 13, 16 do  -- the dinner, the boss, the hegemony and the defence
  table.insert(rows, { id = type, can_pet_fight = 1, is_show_wing = 1, client_calculate = 1, aoi_radius = 3000,
                       is_show_title = { 1 }, ui_show = { 1, 2, 4, 9 }, fight_mode = { 1 } })
end
return rows
