-- The posts, and what each may do; see guilds.lua of the world.
return {
  { id = 1, name = 54915, owe_rights = { 1, 2, 3, 4, 5, 6, 7, 8 } },
  { id = 2, name = 54916, owe_rights = { 2, 3, 4, 5, 7 } },
  { id = 3, name = 54917, owe_rights = { 3 } },
  { id = 4, name = 54918 },
}
