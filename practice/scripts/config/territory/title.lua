return {
  { id = 21, name = 94061, group = 51061, fx_prefab = "lord", attr = 51501, channel_des = 94064, sort = 11, get_show = 1 },
  { id = 22, name = 94062, group = 51061, fx_prefab = "knight", attr = 51501, channel_des = 94064, sort = 12, get_show = 1 },
  { id = 23, name = 94063, group = 51061, fx_prefab = "guard", attr = 51501, channel_des = 94064, sort = 13, get_show = 1 },
}
