return {
  { id = 1, unlocked_level = 1 },
  { id = 2, unlocked_level = 1 },
  { id = 3, unlocked_level = 1 },
  { id = 4, unlocked_level = 1 },
}
