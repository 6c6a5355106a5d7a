-- How the floating numbers move. Times are in ms; an angle of 180 is straight up.
local function flight(id, kinds, changes)
  local row = {
    id = id, type = kinds, origin_hight = 200, origin_offset = 10, sit_time = 80, speed = 420, fly_time = 220,
    angle_offset = { -12, 12 }, angle_limit_left = { 130, 165 }, angle_limit_right = { 130, 165 }, remain_time = 250,
    rise_time = 450, rise_speed = 90, rise_remain_time = 0, disappear_time = 650, transparency_rate = 0.25,
    ini_scale = 1.5, scale = { 0, 200, -0.2 },
  }
  for column, value in pairs(changes or {}) do row[column] = value end
  return row
end

return {
  flight(1, { 1, 5, 6, 7, 8 }),
  flight(2, { 2, 3, 4 }, { ini_scale = 2.2, scale = { 0, 200, -0.45 } }),
  flight(3, { 9, 10, 11, 12 }, { origin_hight = 100, angle_limit_left = { 40, 70 }, angle_limit_right = { 40, 70 } }),
  flight(4, { 20 }, { speed = 0, fly_time = 0, ini_scale = 1.3 }),
}
