return {
  { id = 1, name = "Bold" },
  { id = 2, name = "Little" },
  { id = 3, name = "Merry" },
  { id = 4, name = "Silent" },
  { id = 5, name = "Swift" },
}
