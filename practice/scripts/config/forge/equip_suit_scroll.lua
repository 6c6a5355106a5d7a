return {
  { id = 4751, suit_id = 4761, material = { { 4705 }, { 2 } } },
  { id = 4752, suit_id = 4762, material = { { 4705 }, { 50 } } },
}
