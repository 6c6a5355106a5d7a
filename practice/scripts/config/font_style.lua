return {
  { id = 1, color = "#FFFFFF" },
  { id = 2, color = "#FFB000", bold = 1 },
  { id = 3, color = "#FF4040", size = 26 },
}
