return {
  { id = 1, function_id = 21, rewards = 901, icon = { 5525 }, words_icon01 = { 5523 }, words_icon02 = { 5524 } },
}
