-- The first number is the highest intimacy of a degree.
return {
  { id = 1, closevalue = { 100, 100 }, name = 8101 },
  { id = 2, closevalue = { 300, 300 }, name = 8102 },
  { id = 3, closevalue = { 600, 600 }, name = 8103 },
  { id = 4, closevalue = { 1000, 1000 }, name = 8104 },
}
