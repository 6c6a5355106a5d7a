-- Type 1 is where a server begins, type 2 a territory. Positions are those on the map, y downward below 0.
return {
  { id = 1, type = 1, pos = { 90, -200 }, next_station = { 11 }, icon = 94004, icon_light = 94003 },
  { id = 2, type = 1, pos = { 90, -620 }, next_station = { 12 }, icon = 94004, icon_light = 94003 },
  { id = 5, type = 1, pos = { 1250, -200 }, next_station = { 13 }, icon = 94004, icon_light = 94003 },
  { id = 6, type = 1, pos = { 1250, -620 }, next_station = { 14 }, icon = 94004, icon_light = 94003 },
  { id = 11, type = 2, name = 94031, mission = 2611, pos = { 320, -190 }, next_station = { 12, 21 }, icon = 94002, icon_light = 94001, reward = 94001, reward_dajust = { { 1, 50 }, { 94001, 94005 } } },
  { id = 12, type = 2, name = 94032, mission = 2612, pos = { 320, -630 }, next_station = { 11, 21 }, icon = 94002, icon_light = 94001, reward = 94001, reward_dajust = { { 1, 50 }, { 94001, 94005 } } },
  { id = 13, type = 2, name = 94033, mission = 2613, pos = { 1020, -190 }, next_station = { 14, 22 }, icon = 94002, icon_light = 94001, reward = 94001, reward_dajust = { { 1, 50 }, { 94001, 94005 } } },
  { id = 14, type = 2, name = 94034, mission = 2614, pos = { 1020, -630 }, next_station = { 13, 22 }, icon = 94002, icon_light = 94001, reward = 94001, reward_dajust = { { 1, 50 }, { 94001, 94005 } } },
  { id = 21, type = 2, name = 94035, mission = 2621, pos = { 540, -410 }, next_station = { 11, 12, 22, 31 }, icon = 94002, icon_light = 94001, reward = 94001, reward_dajust = { { 1, 50 }, { 94001, 94005 } } },
  { id = 22, type = 2, name = 94036, mission = 2622, pos = { 800, -410 }, next_station = { 13, 14, 21, 31 }, icon = 94002, icon_light = 94001, reward = 94001, reward_dajust = { { 1, 50 }, { 94001, 94005 } } },
  { id = 31, type = 2, name = 94037, mission = 2631, pos = { 670, -150 }, next_station = { 21, 22 }, icon = 94002, icon_light = 94001, reward = 94001, reward_dajust = { { 1, 50 }, { 94001, 94005 } } },
}
