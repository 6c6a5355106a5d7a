-- apply: 1 offers on sale, 2 orders, 3 the catalogue for one's own orders. Class 1 holds all orders.
local titles = { 20029, 20037, 20039, 20044 }
return {
  { id = 11, sequence = 1, name_id = 20091, title = titles, apply = 1, secondclass_id = { 101 } },
  { id = 12, sequence = 2, name_id = 20028, title = titles, apply = 1, sacreening_item = { 3 }, secondclass_id = { 102 } },
  { id = 1, sequence = 1, name_id = 20011, title = titles, apply = 2 },
  { id = 21, sequence = 2, name_id = 20091, title = titles, apply = 2, secondclass_id = { 101 } },
  { id = 31, sequence = 1, name_id = 20091, title = titles, apply = 3, secondclass_id = { 101 } },
  { id = 32, sequence = 2, name_id = 20028, title = titles, apply = 3, secondclass_id = { 102 } },
}
