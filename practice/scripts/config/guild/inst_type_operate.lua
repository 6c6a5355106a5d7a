local DINNER, BOSS = 13, 14
local rows = {}
for type = DINNER, 16 do  -- then the boss, the hegemony and the defence
  -- The dinner's own box counts down to its end.
  local shown = type == DINNER and { 1, 4, 9 } or { 1, 2, 4, 9 }
  table.insert(rows, { id = type, can_pet_fight = 1, is_show_wing = 1, client_calculate = type ~= BOSS and 1 or 0,
                       aoi_radius = 3000, is_show_title = { 1 }, ui_show = shown, fight_mode = { 1 } })
end
return rows
