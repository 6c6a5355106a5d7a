-- The pieces of the dress-ups, behind all other offers for diamonds.
local DIAMONDS, rows = 2, {}
for _, dressUp in ipairs { 101, 102, 201, 301, 111, 211, 311, 121, 131, 141, 151 } do
  table.insert(rows, { id = 5100 + #rows, item_id = 51000 + dressUp, type = DIAMONDS, item_sort = -#rows, price = { { DIAMONDS }, { 10 } },
                       is_season = 2, market_version = 1, per_buy_limit = 99 })
end
return rows
