return {
  { id = 1, language = "default", name_special_character = "<>$^", no_name_special_character = "<>" },
}
