-- `upgrade_condition`: the level that its cards need for each level.
return {
  { id = 1, combine_tabs = 1, name = { 51152 }, attri = { { 1, 2 }, { 4751, 4752 } }, active_condition = { 1, 2 },
    upgrade_condition = { 1, 2 }, quality = 2 },
  { id = 2, combine_tabs = 1, name = { 51154 }, attri = { { 1 }, { 4752 } }, active_condition = { 1, 2, 3 },
    upgrade_condition = { 1 }, quality = 3 },
  { id = 3, combine_tabs = 2, name = { 51157 }, attri = { { 1 }, { 4751 } }, active_condition = { 3, 4 },
    upgrade_condition = { 1 }, quality = 3 },
}
