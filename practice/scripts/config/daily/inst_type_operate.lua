return {  -- the peak of war
  { id = 7, can_pet_fight = 1, is_show_wing = 1, aoi_radius = 3000, is_show_title = { 1 }, ui_show = { 1 }, fight_mode = { 1, 2, 3 } },
}
