-- A wing, clothes and a weapon: the price of the first comes back after a day. How they stand is told for each vocation:
-- what divides their size, how far they are moved in widths and heights, and how they are turned. `power` is what the first
-- level brings.
local function goods(id, item, type, model, price, power, hours, look)
  return { id = id, item_id = item, model_type = type, model_id = model, price = { { 2 }, { price } }, return_hours = hours,
           return_item = { { 3 }, { price } }, combat_value = power, show_params_in_ui = { { 1, 2, 3 }, { look, look, look } } }
end
return {
  goods(1, 4504, 1, 1101, 50, 150, 24, { 3.2, 0, 0.45, 0, 0, 0 }),
  goods(2, 4505, 2, 102, 100, 78, 48, { 1, 0, 0, 0, 180, 0 }),
  goods(3, 4506, 2, 121, 150, 78, 72, { 2, 0, 0.3, -50, 90, 0 }),
}
