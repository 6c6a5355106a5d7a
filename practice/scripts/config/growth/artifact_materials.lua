return {
  { id = 5311, sold_gain = { { 201 }, { 20 } } },
  { id = 5312, sold_gain = { { 202 }, { 60 } } },
  { id = 5313, sold_gain = { { 201 }, { 10 } } },
}
