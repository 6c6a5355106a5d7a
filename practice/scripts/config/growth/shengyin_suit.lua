local all = { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10 }
return {
  { id = 1, name = { 53121 }, stairs = 1, attr = { { 2, 4 }, { 53151, 53152 } }, type = all, max_num = 10, show = 1, name_color = 3 },
  { id = 2, name = { 59122 }, stairs = 2, attr = { { 2, 4 }, { 53152, 53153 } }, type = all, max_num = 10, show = 1, name_color = 5 },
}
