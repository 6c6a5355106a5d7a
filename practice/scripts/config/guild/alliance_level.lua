return {
  { id = 1, alliance_level = 1, prosperity_cost = 0, alliance_member_limit = 30 },
  { id = 2, alliance_level = 2, prosperity_cost = 1000, alliance_member_limit = 35 },
  { id = 3, alliance_level = 3, prosperity_cost = 5000, alliance_member_limit = 40 },
  { id = 4, alliance_level = 4, prosperity_cost = 20000, alliance_member_limit = 50 },
}
