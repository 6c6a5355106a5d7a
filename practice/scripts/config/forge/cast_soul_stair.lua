-- The id is 10000 + the part * 100 + the stair.
return {
  { id = 10100, subtype = 1, cast_soul_stair = 0, level_limit = 3 },
  { id = 10101, subtype = 1, cast_soul_stair = 1, cast_soul_stair_attr = 4751, level_limit = 6 },
  { id = 10200, subtype = 2, cast_soul_stair = 0, level_limit = 3 },
  { id = 10201, subtype = 2, cast_soul_stair = 1, cast_soul_stair_attr = 4751, level_limit = 6 },
}
