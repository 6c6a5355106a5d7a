return {
  { id = 1, type = 1, audioNum = 1, volume = 1, path = "sound/music/login.mp3" },
  { id = 2, type = 1, audioNum = 1, volume = 1, path = "sound/music/hall.mp3" },
  { id = 3, type = 1, audioNum = 1, volume = 1, path = "sound/music/meadow.mp3" },
  { id = 4, type = 1, audioNum = 1, volume = 1, path = "sound/music/victory.mp3" },
  { id = 5, type = 1, audioNum = 1, volume = 1, path = "sound/music/cave.mp3" },
}
