return {
  { id = 1, path = "Button_close", audio = "sound/ui/click_close.mp3" },
  { id = 2, path = "Button_", audio = "sound/ui/onclick.mp3" },
}
