return {
  { id = 1, path = "Button_close", audio = "sound/ui/close" },
  { id = 2, path = "Button_", audio = "sound/ui/click" },
}
