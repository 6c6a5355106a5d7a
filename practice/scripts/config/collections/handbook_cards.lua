-- `star_cost` and `attri` by the level of the card.
local attributes = { { { 1 }, { 4741 } }, { { 1, 2 }, { 4741, 4742 } }, { { 1, 2, 3 }, { 4741, 4742, 4752 } } }
return {
  { id = 1, tabs = 1, name = 51143, frame = 902, icon = 6023, number = 1, quality = 2, item = 5101, active_level = 1,
    star_cost = { { 1, 2, 3 }, { 1, 2, 4 } }, attri = attributes[3] },
  { id = 2, tabs = 1, name = 51144, frame = 902, icon = 5161, number = 2, quality = 2, item = 5102, active_level = 1,
    star_cost = { { 1, 2, 3 }, { 1, 2, 4 } }, attri = attributes[3] },
  { id = 3, tabs = 1, name = 51145, frame = 903, icon = 5162, number = 3, quality = 3, item = 5103, active_level = 5,
    star_cost = { { 1, 2 }, { 1, 3 } }, attri = attributes[2] },
  { id = 4, tabs = 2, name = 51146, frame = 903, icon = 6504, number = 4, quality = 3, item = 5104, active_level = 15,
    star_cost = { { 1 }, { 1 } }, attri = attributes[1] },
}
