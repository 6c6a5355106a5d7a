-- The first three come with the wedding; the others are goals of couples, whose events stand in event_cnds.
return {
  { id = 11, name = 42841, group = 42853, fx_prefab = "quiet_yes", attr = 42501, channel_des = 42856, sort = 1 },
  { id = 12, name = 42842, group = 42853, fx_prefab = "golden_bond", attr = 42501, channel_des = 42856, sort = 2 },
  { id = 13, name = 42843, group = 42853, fx_prefab = "for_ever", attr = 42502, channel_des = 42856, sort = 3 },
  { id = 14, name = 42851, group = 42853, fx_prefab = "sweethearts", attr = 42501, channel_des = 42854, sort = 4, event = "4201:1" },
  { id = 15, name = 42852, group = 42853, fx_prefab = "young_parents", attr = 42502, channel_des = 42855, sort = 5, event = "4202:1" },
}
