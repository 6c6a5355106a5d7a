-- A group is the text of its name.
return {
  { id = 1, name = 6121, group = 51061, fx_prefab = "newcomer", attr = 51501, channel_des = 51065, sort = 1, auto_put_on = 1 },
  { id = 2, name = 51063, group = 51062, fx_prefab = "wolfhunter", attr = 51502, channel_des = 51066, sort = 1 },
  { id = 3, name = 51064, group = 51061, fx_prefab = "guest", attr = 51503, channel_des = 51067, sort = 2, time = 1440 },
}
