-- Entries of dungeons; the type is theirs. The server takes gold.
return {
  { id = 3, type = 3, currency_type = 1, price_list = { { 1, 2 }, { 20, 40 } } },
  { id = 4, type = 4, currency_type = 1, price_list = { { 1, 2 }, { 50, 100 } } },
  { id = 5, type = 5, currency_type = 1, price_list = { { 1, 2 }, { 50, 100 } } },
}
