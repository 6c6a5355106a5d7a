return {
  { id = 1, name = 20011 },
  { id = 101, name = 20018, icon = 2703 },
  { id = 102, name = 20028, icon = 2705 },
}
