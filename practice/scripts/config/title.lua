return {
  { id = 1, name = 6121, group = 1, fx_prefab = "newcomer", attr = 1, sort = 1, auto_put_on = 1 },
}
