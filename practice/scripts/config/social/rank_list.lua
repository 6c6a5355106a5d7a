-- Where a ranking stands in the menu, and what its last two columns are about.
return {
  { id = 1, name = 23513, sort = 1, sort_attri = 23503, extra = 23513, not_show = 0, is_season = 0 },
  { id = 2, name = 23502, sort = 2, sort_attri = 23504, extra = 23502, not_show = 0, is_season = 0 },
  { id = 8, name = 23505, sort = 3, sort_attri = 23513, extra = 23505, not_show = 0, is_season = 0 },
  { id = 9, name = 23506, sort = 4, sort_attri = 23513, extra = 23507, not_show = 0, is_season = 0 },
}
