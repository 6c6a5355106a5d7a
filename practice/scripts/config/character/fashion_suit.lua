return {
  { id = 1, name = 51075, contain_fashion = { 102, 111, 121, 131 }, score = 500, sort = 1,
    level_effect = { { 1, 2, 3 }, { 51601, 51602, 51603 } } },
}
