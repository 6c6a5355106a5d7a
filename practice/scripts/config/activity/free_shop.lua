-- A wing, clothes and a weapon: the price of the first comes back after a day.
local function goods(id, item, type, model, price, hours)
  return { id = id, item_id = item, model_type = type, model_id = model, price = { { 2 }, { price } }, return_hours = hours,
           return_item = { { 3 }, { price } }, combat_value = price * 10 }
end
return { goods(1, 553, 1, 1, 50, 24), goods(2, 552, 2, 101, 100, 48), goods(3, 104, 2, 111, 150, 72) }
