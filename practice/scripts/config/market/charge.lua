return {
  { id = 1, charge_type = 1, money = 0.99, sort = 1, extra_diamond = 6 },
  { id = 2, charge_type = 1, money = 4.99, sort = 2 },
  { id = 3, charge_type = 2, money = 4.99, sort = 3 },
}
