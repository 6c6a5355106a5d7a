-- What growing takes, presents and a few helpers, for gold: else nobody has them, or only what a quest brings once. They
-- stand behind the other goods for gold.
local GOLD, goods = 1, {
  -- The forge: whetstone, dusts, thread, soul stone
  { 4701, 10 }, { 4702, 15 }, { 4703, 40 }, { 4704, 80 }, { 4705, 100 }, { 205, 4 },
  -- Wings and shapes, the wardrobe, the realm, the stars of a vocation
  { 5161, 10 }, { 5162, 45 }, { 5111, 200 }, { 5121, 150 }, { 5131, 50 }, { 5151, 100 }, { 5110, 150 },
  -- Pets and mounts
  { 5201, 10 }, { 5202, 45 }, { 5211, 200 }, { 5221, 250 }, { 5222, 100 },
  -- Runes, seals and artifacts
  { 4, 1 }, { 5, 5 }, { 200, 2 }, { 5301, 200 }, { 201, 2 }, { 202, 4 }, { 5311, 500 }, { 5314, 100 },
  -- Cards for the handbook
  { 5101, 50 }, { 5102, 50 }, { 5103, 100 }, { 5104, 200 },
  -- Presents
  { 8201, 10 }, { 8202, 40 }, { 8203, 100 }, { 8204, 400 },
  -- Potions of insight, horns for more hunts, the stone for the guild's boss, another vocation
  { 555, 30 }, { 554, 60 }, { 556, 120 }, { 1120, 300 }, { 1241, 300 }, { 4002, 200 }, { 557, 1000 },
}

local rows = {}
for place, offer in ipairs(goods) do
  local item, price = table.unpack(offer)
  rows[place] = { id = 5300 + place, item_id = item, type = 4, item_sort = -place, price = { { GOLD }, { price } }, is_season = 2,
                  market_version = 1 }
end
return rows
