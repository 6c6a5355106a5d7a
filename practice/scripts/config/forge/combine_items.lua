return {
  { id = 1, type = 4702, base_items = { { 101 }, { 3 } }, complex = { { 102 }, { 1 } }, success_rate = 100, list = 1 },
  { id = 2, type = 4702, base_items = { { 102, 101 }, { 1, 1 } }, ext_cost = { { 1 }, { 10 } }, complex = { { 104 }, { 1 } },
    success_rate = 100, list = 2 },
  { id = 3, type = 4703, base_items = { { 11001 }, { 2 } }, complex = { { 11002 }, { 1 } }, success_rate = 100, list = 1 },
  { id = 4, type = 4704, base_items = { { 4602 }, { 10 } }, complex = { { 4601 }, { 1 } }, success_rate = 100, list = 1 },
}
