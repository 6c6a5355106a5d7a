-- The first seven are those of the qualities.
return {
  { id = 1, r = 255, g = 255, b = 255 },
  { id = 2, r = 122, g = 184, b = 255 },
  { id = 3, r = 208, g = 154, b = 255 },
  { id = 4, r = 255, g = 166, b = 70 },
  { id = 5, r = 255, g = 106, b = 93 },
  { id = 6, r = 255, g = 154, b = 213 },
  { id = 7, r = 255, g = 224, b = 102 },
  { id = 22, r = 128, g = 255, b = 96 },   -- what a beast brings while it assists
  { id = 49, r = 128, g = 255, b = 96 },   -- the bonuses of a suit that work,
  { id = 50, r = 150, g = 158, b = 176 },  -- and those that don't
  { id = 65, r = 255, g = 240, b = 178 },  -- a boss in his reach,
  { id = 66, r = 232, g = 148, b = 62 },   -- and one that is too strong
}
