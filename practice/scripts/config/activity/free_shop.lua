-- A wing, clothes and a weapon: the price of the first comes back after a day. How they stand is told for each vocation:
-- what divides their size, how far they are moved in widths and heights, and how they are turned.
local function goods(id, item, type, model, price, hours, look)
  return { id = id, item_id = item, model_type = type, model_id = model, price = { { 2 }, { price } }, return_hours = hours,
           return_item = { { 3 }, { price } }, combat_value = price * 10, show_params_in_ui = { { 1, 2, 3 }, { look, look, look } } }
end
return {
  goods(1, 553, 1, 1, 50, 24, { 3.2, 0, 0.45, 0, 0, 0 }),
  goods(2, 552, 2, 101, 100, 48, { 1, 0, 0, 0, 180, 0 }),
  goods(3, 104, 2, 111, 150, 72, { 1.35, -0.25, 0.25, -60, 90, 0 }),
}
