return {
  { id = 1, name = 6211, type = 1, model = { 401, 401, 401 }, exp_need = { { 1, 2 }, { 100, 200 } } },
}
