-- The couple's dungeon, and the feast.
return {
  { id = 18, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1 },
    ui_show = { 1, 2, 4, 7, 8, 9 }, fight_mode = { 1 }, inst_type_refresh = 3, buy_times_price_id = 18, vip_buy_limit = 21 },
  { id = 20, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1, 2, 4 }, ui_show = { 1, 9 }, fight_mode = { 1 } },
}
