-- Entries of dungeons; the type is theirs. The server takes gold. Row 21 of vip_sys says how many each VIP level may buy.
return {
  { id = 3, type = 3, currency_type = 1, price_list = { { 1, 2, 3, 4 }, { 20, 40, 80, 160 } } },
  { id = 4, type = 4, currency_type = 1, price_list = { { 1, 2, 3, 4 }, { 50, 100, 200, 400 } } },
  { id = 5, type = 5, currency_type = 1, price_list = { { 1, 2, 3, 4 }, { 50, 100, 200, 400 } } },
}
