-- Why something is closed: for each kind of condition its row of system_info.
return {
  { id = 1, name = 5601 },  -- the player's level
  { id = 2, name = 5602 },  -- another function
  { id = 3, name = 5603 },  -- his VIP level
  { id = 4, name = 5604 },  -- never open; see function.lua
}
