-- What a present is worth.
return {
  { id = 8201, limit = 99, value = 5, charming_value = 1 },
  { id = 8202, limit = 99, value = 20, charming_value = 3 },
  { id = 8203, limit = 99, value = 50, charming_value = 10 },
  { id = 8204, limit = 99, value = 200, charming_value = 50 },
}
