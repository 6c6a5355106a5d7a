-- By the functions that earn the points. Dungeons and maps alone bring the best reward: the market opens later.
local function event(id, feature, limit, text)
  return { id = id, des = text, hot_reward = { { 4502 }, { 10 } }, sort = id, function_id = feature, world_level = { 0 },
           limit = limit }
end
return { event(1, 7, 5, 45132), event(2, 89, 2, 45150), event(3, 12, 5, 45151) }
