-- What a player's card compares, by groups; attri_id is the system of those attributes in battle_attrs_config.
return {
  { id = 1, group = 51085, name = 51086, attri_id = 1001, function_id = 47 },
  { id = 2, group = 51085, name = 51087, attri_id = 1002, function_id = 51 },
  { id = 3, group = 51088, name = 51088, attri_id = 1003, function_id = 52 },
}
