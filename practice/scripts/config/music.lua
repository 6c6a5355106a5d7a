return {
  { id = 1, type = 1, audioNum = 1, volume = 80, path = "sound/music/login" },
  { id = 2, type = 1, audioNum = 1, volume = 60, path = "sound/music/meadow" },
}
