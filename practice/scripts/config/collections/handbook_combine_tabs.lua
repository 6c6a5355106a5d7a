return {
  { id = 1, name = { 51141 }, color = 902 },
  { id = 2, name = { 51142 }, color = 903 },
}
