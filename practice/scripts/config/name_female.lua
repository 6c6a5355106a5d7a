return {
  { id = 1, name = "Willow" },
  { id = 2, name = "Heron" },
  { id = 3, name = "Lynx" },
  { id = 4, name = "Fern" },
}
