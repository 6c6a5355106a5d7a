return {
  { id = 1, type = 1, audioNum = 1, volume = 1, path = "sound/music/login.mp3" },
  { id = 2, type = 1, audioNum = 1, volume = 1, path = "sound/music/meadow.mp3" },
}
