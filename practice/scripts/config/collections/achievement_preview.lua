return {
  { id = 1, name = 51129, achievement_value = 10, rewards = 542 },
  { id = 2, name = 51155, achievement_value = 50, rewards = 543 },
}
