-- rewards_rat: per cent of the stake that come back with each event.
return {
  { id = 101, scale = 100, first_reback = 50, event = { 901, 902 }, rewards_rat = { 60, 80 } },
  { id = 102, scale = 300, first_reback = 200, event = { 901, 902 }, rewards_rat = { 70, 90 } },
}
