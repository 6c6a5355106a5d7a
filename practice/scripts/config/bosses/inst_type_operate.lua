return {
  { id = 8, can_pet_fight = 1, is_show_wing = 1, can_ride = 1, aoi_radius = 3000, is_show_title = { 1, 3 },
    ui_show = { 1, 3 }, fight_mode = { 1, 2, 3 } },
  { id = 9, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1, 3 }, ui_show = { 1 }, fight_mode = { 1 } },
  { id = 10, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1 }, ui_show = { 1 }, fight_mode = { 1 }, daily_times = 3 },
  { id = 11, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1, 3 }, ui_show = { 1 }, fight_mode = { 1 }, daily_times = 3 },
  { id = 19, can_pet_fight = 1, is_show_wing = 1, can_ride = 1, aoi_radius = 3000, is_show_title = { 1, 3 },
    ui_show = { 1, 3 }, fight_mode = { 1, 2, 3 } },
  { id = 25, can_pet_fight = 1, is_show_wing = 1, client_calculate = 1, aoi_radius = 3000, is_show_title = { 1 },
    ui_show = { 1, 2, 9 }, fight_mode = { 1 } },
  { id = 27, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1, 3 }, ui_show = { 1 }, fight_mode = { 1 }, daily_times = 3 },
  { id = 41, can_pet_fight = 1, is_show_wing = 1, can_ride = 1, aoi_radius = 3000, is_show_title = { 1, 3 },
    ui_show = { 1, 3 }, fight_mode = { 1, 2, 3 } },
}
