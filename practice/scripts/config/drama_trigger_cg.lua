return {
  { id = 1, eventname = "PLAY_CG", eventvalue = "1001", drama = "greeting", mark = "" },
  { id = 3, eventname = "PLAY_CG", eventvalue = "1003", drama = "warden", mark = "" },
}
