return {
  { id = 1, name = "Otter" },
  { id = 2, name = "Raven" },
  { id = 3, name = "Bear" },
  { id = 4, name = "Fox" },
}
