-- Every day and for every level the same.
return {
  { id = 1, day = 0, open_time = { 1200, 1300, 2000, 2100 }, instance = 2, level = { 1, 999 }, reward1 = 4513, reward2 = 4511,
    reward3 = 4512 },
}
