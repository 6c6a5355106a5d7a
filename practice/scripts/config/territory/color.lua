-- Of the three territories of guilds.
return {
  { id = 67, r = 255, g = 224, b = 102 },
  { id = 68, r = 255, g = 166, b = 70 },
  { id = 69, r = 255, g = 122, b = 170 },
}
