return { { id = 1, level = { 1, 999 }, reward1 = 542, reward2 = 541, reward3 = 543, reward4 = 546 } }
