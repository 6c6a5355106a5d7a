return { { id = 1, level = { 1, 999 }, reward1 = 541, reward2 = 542, reward3 = 543, reward4 = 546 } }
