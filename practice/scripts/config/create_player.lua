return {
  { id = 1, vocation = 1, gender = 1, name = 5001, icon = 631, introduce = 631, cloth = { 101, 102 }, weapon = 111,
    bgMusic = 1, big_icon = 11, trans_buff = 901, trans_spell = { 1001, 1002 } },
  { id = 2, vocation = 2, gender = 2, name = 5002, icon = 632, introduce = 632, cloth = { 201 }, weapon = 211,
    bgMusic = 1, big_icon = 12, trans_buff = 902, trans_spell = { 2001 } },
  { id = 3, vocation = 3, gender = 2, name = 5103, icon = 633, introduce = 633, cloth = { 301 }, weapon = 311,
    bgMusic = 1, big_icon = 13, trans_buff = 903, trans_spell = { 3001 } },
}
