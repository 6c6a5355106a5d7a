-- The first turn is over; the second lasts as long as the festival.
local function turn(id, hours)
  return { id = id, turn = id, time_list = hours, best_reward = { { 1243 }, { 30 } }, open_chest_num = 30, common_reward = 4518,
           target_reward = { { 3, 6, 10 }, { 104, 553, 4402 } }, unlimited_time = "011200", price = { { 2 }, { 5 } },
           world_activities_level = { 0, 9999 } }
end
return { turn(1, { 100, 200 }), turn(2, { 200, 999900 }) }
