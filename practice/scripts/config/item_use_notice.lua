return {
  { id = 552, type = 2, sort = 2 },  -- the two gifts are offered together after the login
  { id = 553, type = 2, sort = 1 },
}
