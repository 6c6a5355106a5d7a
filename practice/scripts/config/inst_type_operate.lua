return {
  { id = 73, aoi_radius = 3000, fight_mode = { 1 } },  -- the runner
  { id = 1, can_pet_fight = 1, is_show_wing = 1, can_ride = 1, aoi_radius = 3000, is_show_title = { 1, 2, 4 },
    ui_show = { 3, 5, 6 }, fight_mode = { 1, 2, 3 } },
  { id = 2, can_pet_fight = 1, is_show_wing = 1, client_calculate = 1, aoi_radius = 3000, is_show_title = { 1 },
    ui_show = { 1, 2, 4, 7, 8, 9 }, fight_mode = { 1 }, inst_type_refresh = 3 },
  { id = 3, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1 },
    ui_show = { 1, 2, 4, 7, 8, 9 }, fight_mode = { 1 }, inst_type_refresh = 3, mop_up_ticket_id = 4401, buy_times_price_id = 3, vip_buy_limit = 21 },
  { id = 4, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1 },
    ui_show = { 1, 2, 4, 9 }, fight_mode = { 1 }, inst_type_refresh = 3, mop_up_ticket_id = 4401, buy_times_price_id = 4, vip_buy_limit = 21 },
  { id = 5, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1 },
    ui_show = { 1, 2, 4, 9 }, fight_mode = { 1 }, inst_type_refresh = 3, mop_up_ticket_id = 4401, buy_times_price_id = 5, vip_buy_limit = 21 },
  { id = 29, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1 },
    ui_show = { 1, 2, 4, 9 }, fight_mode = { 1 }, inst_type_refresh = 3 },
}
