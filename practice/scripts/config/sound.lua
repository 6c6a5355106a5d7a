return {
  { id = 1, path = "sound/voice/{0}/greeting", priority = 2 },
  { id = 10001, path = "sound/fx/step", priority = 1 },
}
