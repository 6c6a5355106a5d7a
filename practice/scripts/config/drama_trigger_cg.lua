return {
  { id = 1, eventname = "PLAY_CG", eventvalue = "1001", drama = "greeting", mark = "" },
}
