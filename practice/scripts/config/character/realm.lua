-- The first realm is the tenth row.
return {
  { id = 10, name = 51051, icon_small = 5141, icon = 5141, icon_xiao = 5141, small_level = 1, effect = 51401, material = { { 5151 }, { 2 } }, fight_need = 100,
    season_material = { { 5151 }, { 3 } }, season_power_need = 200 },
  { id = 11, name = 51052, icon_small = 5142, icon = 5142, icon_xiao = 5142, small_level = 2, effect = 51402, material = { { 5151 }, { 5 } }, fight_need = 5000 },
  { id = 12, name = 51053, icon_small = 5143, icon = 5143, icon_xiao = 5143, small_level = 3, effect = 51403 },
}
