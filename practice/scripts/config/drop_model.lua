-- Of items, of the glow of their qualities (global parameter 1163), and of traps.
return {
  { id = 1, prefab = "characters/drop_gem.prefab", box = { 60 } },
  { id = 2, prefab = "fx/drop_glow.prefab" },
  { id = 3, prefab = "fx/drop_glow.prefab" },
  { id = 11, prefab = "things/thorns.prefab" },
}
