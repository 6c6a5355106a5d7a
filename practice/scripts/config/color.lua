-- The first seven are those of the qualities.
return {
  { id = 1, r = 255, g = 255, b = 255 },
  { id = 2, r = 122, g = 184, b = 255 },
  { id = 3, r = 208, g = 154, b = 255 },
  { id = 4, r = 255, g = 166, b = 70 },
  { id = 5, r = 255, g = 106, b = 93 },
  { id = 6, r = 255, g = 154, b = 213 },
  { id = 7, r = 255, g = 224, b = 102 },
}
