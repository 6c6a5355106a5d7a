-- Portraits, with an icon for each vocation.
return {
  { id = 151, extra_icon = { 5153, 5153, 5153 }, big_icon = { 5153, 5153, 5153 } },
}
